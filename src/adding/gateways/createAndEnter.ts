import { HttpClient, tryRequest } from '@/app/cloud'
import { awaitSleep } from '@/app/utils/async'
import { createHouse, switchHouse } from '@/house'

import { fetchGatewayStatus } from './gatewayStatus'

/** The cloud needs a while until a gateway that was free serves its house. */
const READY_TIMEOUT = 15_000
const POLL_INTERVAL = 1000

async function waitUntilReady(gwId: string, houseId: string) {
  for (const end = Date.now() + READY_TIMEOUT; Date.now() < end; await awaitSleep(POLL_INTERVAL)) {
    const judged = (await fetchGatewayStatus(gwId))?.data?.devices?.[0]
    if (judged?.houseId === houseId && String(judged.deviceState) === '1') return
  }
}

interface NewHouse {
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
export async function createAndEnter({ isInOldCloud, ...newHouse }: NewHouse) {
  const house = await createHouse(newHouse)
  if (!house) return undefined
  const { gwId: deviceId } = newHouse
  await waitUntilReady(deviceId, house.houseId)
  if (isInOldCloud) void tryRequest(HttpClient.post('/iot/v7/user/device/unbind', { deviceId }))
  return (await switchHouse(house)) ? house : undefined
}
