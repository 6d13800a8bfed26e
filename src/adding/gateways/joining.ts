import { sendToDevice, houseCmd, NO_ANSWER } from '@/app/gateway/requests'
import { type CloudHouse } from '@/app/sign-in/loginProcess'
import { sevKey, store, waitForState } from '@/app/store'
import { awaitSleep } from '@/app/utils/async'
import { switchHouse } from '@/house'

const inUse = () => store.getState().gwStore.houseInfo

export const mainOf = ({ devices = [] }: CloudHouse) =>
  devices.find(({ adminFlag }) => Number(adminFlag) === 1)

/** A gateway can manage other gateways if the third number of its firmware version is at least this. */
const HOST_VERSION = 32

export const canBeHost = (version: unknown) =>
  Number(String(version ?? '').split('.')[2]) >= HOST_VERSION

const LIMIT = 120_000
/** Delay (ms) until a gateway accepts new gateways after the app has switched to its house. */
const READY_DELAY = 5000

/**
 * Adds a gateway or wall panel to a house, under the main gateway of that house. The app switches
 * to that house first. If the user switches to another house in the meantime, the request is still
 * sent to the main gateway of `house`. Resolves to true once the device is online in the house.
 */
export async function joinHouse(house: CloudHouse, devId: string, signal: AbortSignal) {
  const gwId = mainOf(house)?.deviceId
  if (!gwId) return false
  if (inUse().mainGwId !== gwId) {
    if (!(await switchHouse(house))) return false
    await awaitSleep(READY_DELAY)
  }
  if (signal.aborted) return false
  const isThere = waitForState(
    ({ gwStore, devStore }) =>
      (gwStore.houseInfo.mainGwId === gwId && devStore.sevmap[sevKey(devId, 1)]?.state === '1') ||
      undefined,
    LIMIT,
    signal,
  )
  const [{ svcId, status }] = await sendToDevice(gwId, houseCmd('71', devId))
  // Unlike for most commands, 0 is a rejection. After a timeout (`NO_ANSWER`) or a reply without an
  // item, the main gateway may still have added the device, so wait until the device is online.
  const isRejected = !!svcId && status !== 1 && status !== NO_ANSWER
  return isRejected ? false : !!(await isThere)
}
