import { HttpClient, answered } from '@/app/cloud'
import { awaitSleep } from '@/app/utils/async'
import { foundHouse, switchHouse } from '@/house'

import { askForJudgement } from './judge'

/** The cloud needs a while until a gateway that was free serves its house. */
const SETTLING = 15_000
const PAUSE = 1000

async function settled(gwId: string, houseId: string) {
  for (const end = Date.now() + SETTLING; Date.now() < end; await awaitSleep(PAUSE)) {
    const judged = (await askForJudgement(gwId))?.data?.devices?.[0]
    if (judged?.houseId === houseId && String(judged.deviceState) === '1') return
  }
}

interface Founding {
  gwId: string
  houseName: string
  roleName: string
  /** The maker's older cloud has to let go of the gateway. */
  isInOldCloud?: boolean
}

/**
 * Makes a house on a gateway and goes there. What an earlier try has made is taken up again. The house, once
 * it is in use; whatever went wrong was told.
 */
export async function foundAndEnter({ isInOldCloud, ...founding }: Founding) {
  const house = await foundHouse(founding)
  if (!house) return undefined
  const { gwId: deviceId } = founding
  await settled(deviceId, house.houseId)
  if (isInOldCloud) void answered(HttpClient.post('/iot/v7/user/device/unbind', { deviceId }))
  return (await switchHouse(house)) ? house : undefined
}
