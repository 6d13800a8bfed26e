import { sendToDevice, houseCmd, NO_ANSWER } from '@/app/gateway/requests'
import { sevKey, store, waitForState, type RoomInfo } from '@/app/store'
import { saveDeviceInfo } from '@/device/nameAndIcon/saveDeviceInfo'

import { isSuggested } from './suggestedRooms'

interface Placed {
  devId: string
  /** Id of the main gateway of the device's house. */
  host: string
  /**
   * Endpoints to assign if the room is only a suggestion that still has to be created. For existing
   * rooms, `assignRoom` determines the endpoints.
   */
  endpoints: number[]
}

/** Time (ms) in which the gateway reports the new room of a device. */
const REPORT_TIMEOUT = 5000

const recordsOf = (devId: string) =>
  Object.values(store.getState().devStore.sevmap).filter((record) => record.devId === devId)

/** Creates a suggested room with the device in it. Returns the gateway's status code. */
async function createRoom({ name, icon }: RoomInfo, { devId, host, endpoints }: Placed) {
  const items = endpoints.map((endpoint) => ({ name, devId, endpoint, icon, zoneId: '' }))
  const [{ status }] = await sendToDevice(host, houseCmd('74', items))
  if (status !== NO_ANSWER) return status
  // The gateway may have created the room all the same: its reports show whether it has.
  const key = sevKey(devId, endpoints[0] ?? 1)
  const zone = await waitForState(
    ({ devStore }) => devStore.sevmap[key]?.zone || undefined,
    REPORT_TIMEOUT,
  )
  return zone ? 0 : status
}

/**
 * Assigns a new device to a room. If the room was only suggested, it is created at the same time.
 * Returns the gateway's status code.
 */
export async function assignRoom(room: RoomInfo, placed: Placed) {
  if (isSuggested(room)) return createRoom(room, placed)
  const { devId } = placed
  const first = store.getState().devStore.sevmap[sevKey(devId, 1)]
  const movesAllEndpoints = String(first?.roomAutoLink) === '1'
  const moved = movesAllEndpoints ? recordsOf(devId).map(({ ep }) => Number(ep)) : [1]
  const items = moved.map((endpoint) => ({
    endpoint,
    featureId: '8',
    attrId: '2',
    attrValue: room.zoneId,
  }))
  return Math.min(...(await saveDeviceInfo(devId, ...items)).map(({ status }) => status))
}
