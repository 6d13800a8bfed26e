import { requestHouseList } from '../gateway/houseLists'
import {
  sendToGateway,
  currentGatewayId,
  houseCmd,
  sendToGatewayWithRetry,
} from '../gateway/requests'
import { type RoomInfo } from '../store'

import { type ListAdapter } from './saveEntry'

/** A room in the gateway's format: all fields are text. */
export interface RoomItem {
  /** Empty for a new room. */
  zoneId: string
  name: string
  icon: string
  personal: '0'
  floorId: string
  favorites: string
  fnum?: string
  num?: string
  isSub?: string
  masterZone?: string
}

export const itemOf = (room: RoomInfo): RoomItem => ({
  zoneId: room.zoneId,
  name: room.name,
  icon: room.icon ?? '',
  personal: '0',
  floorId: room.floorId ?? '',
  num: String(room.num ?? ''),
  isSub: String(room.isSub ?? '0'),
  masterZone: room.masterZone ?? '',
  favorites: String(room.favorites ?? '0'),
  // Sub-rooms have no position among the favourites.
  ...(String(room.isSub) !== '1' && { fnum: String(room.fnum ?? '') }),
})

/** Adapter for the rooms of the current house, used by all editors that create or change a room. */
export const roomList: ListAdapter<RoomItem, Omit<RoomItem, 'zoneId'>> = {
  async read() {
    const rooms = await requestHouseList('rooms', currentGatewayId())
    return rooms?.map(itemOf)
  },
  idOf: ({ zoneId }) => zoneId,
  fieldsOf: ({ zoneId, ...fields }) => fields,
  entryOf: (fields, { zoneId } = { ...fields, zoneId: '' }) => ({ ...fields, zoneId }),
  async send(room, isNew) {
    const [{ status }] = await (isNew
      ? sendToGateway(houseCmd('59', [room]))
      : sendToGatewayWithRetry(houseCmd('16', room)))
    return status
  },
  staysGone: true,
}
