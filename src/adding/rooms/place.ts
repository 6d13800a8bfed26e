import { sendToDevice, houseCmd } from '@/app/gateway/requests'
import { sevKey, store, type RoomInfo } from '@/app/store'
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

const recordsOf = (devId: string) =>
  Object.values(store.getState().devStore.sevmap).filter((record) => record.devId === devId)

/**
 * Assigns a new device to a room. If the room was only suggested, it is created at the same time.
 * Returns the gateway's status code.
 */
export async function assignRoom(room: RoomInfo, { devId, host, endpoints }: Placed) {
  if (isSuggested(room)) {
    const { name, icon } = room
    const items = endpoints.map((endpoint) => ({ name, devId, endpoint, icon, zoneId: '' }))
    const [{ status }] = await sendToDevice(host, houseCmd('74', items))
    return status
  }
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
