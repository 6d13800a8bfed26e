import { HttpClient, tryRequest } from '@/app/cloud'
import { awaitSleep } from '@/app/utils/async'
import { createHouse, switchHouse } from '@/house'

import { fetchGatewayStatus } from './gatewayStatus'

/** Time that the cloud may need to set up a new house (ms). */
const SETUP_TIME = 15_000
const POLL_INTERVAL = 1000

/** Waits until the cloud reports the gateway as online in its house. */
async function waitUntilReady(gwId: string, houseId: string, end: number) {
  for (; Date.now() < end; await awaitSleep(POLL_INTERVAL)) {
    const gatewayStatus = (await fetchGatewayStatus(gwId))?.data?.devices?.[0]
    if (gatewayStatus?.houseId === houseId && String(gatewayStatus.deviceState) === '1') return
  }
}

interface NewHouse {
  gwId: string
  houseName: string
  roleName: string
  /** Set if the gateway has to be unbound in the maker's older cloud. */
  isInOldCloud?: boolean
}

/**
 * Creates a house with this gateway as its main gateway, and switches to the house. If an earlier
 * attempt has already created the house, that house is used. Returns the house once it is the
 * current one, or `undefined` after an error that was shown to the user.
 */
export async function createAndEnter({ isInOldCloud, ...newHouse }: NewHouse) {
  const house = await createHouse(newHouse)
  if (!house) return undefined
  const { gwId: deviceId } = newHouse
  const readyAt = Date.now() + SETUP_TIME
  await waitUntilReady(deviceId, house.houseId, readyAt)
  if (isInOldCloud) void tryRequest(HttpClient.post('/iot/v7/user/device/unbind', { deviceId }))
  return (await switchHouse(house, { retriesUntil: readyAt })) ? house : undefined
}
