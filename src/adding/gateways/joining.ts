import { sendToDevice, houseCmd, NO_ANSWER } from '@/app/gateway/requests'
import { type CloudHouse } from '@/app/sign-in/loginProcess'
import { sevKey, store, waitForState } from '@/app/store'
import { switchHouse } from '@/house'

const inUse = () => store.getState().gwStore.houseInfo

export const mainOf = ({ devices = [] }: CloudHouse) =>
  devices.find(({ adminFlag }) => Number(adminFlag) === 1)

/** A gateway takes others under it from this version on, by the third of its numbers. */
const HOST_VERSION = 32

export const canBeHost = (version: unknown) =>
  Number(String(version ?? '').split('.')[2]) >= HOST_VERSION

const LIMIT = 120_000

/**
 * Has the main gateway of a house take a gateway or panel under it. It stays that house, whichever is in use
 * later. True once the device is there.
 */
export async function joinHouse(house: CloudHouse, devId: string, signal: AbortSignal) {
  const gwId = mainOf(house)?.deviceId
  if (!gwId) return false
  if (inUse().mainGwId !== gwId && !(await switchHouse(house))) return false
  if (signal.aborted) return false
  const isThere = waitForState(
    ({ gwStore, devStore }) =>
      (gwStore.houseInfo.mainGwId === gwId && devStore.sevmap[sevKey(devId, 1)]?.state === '1') ||
      undefined,
    LIMIT,
    signal,
  )
  const [{ status }] = await sendToDevice(gwId, houseCmd('71', devId))
  // Without an answer it may have been taken all the same.
  return status === 1 || status === NO_ANSWER ? !!(await isThere) : false
}
