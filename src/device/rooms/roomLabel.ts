import {
  isLoaded,
  store,
  useAppSelector,
  type DevStore,
  type FloorInfo,
  type SvcRecord,
} from '@/app/store'
import { lan_str } from '@/i18n'

import { roomName, withFloor } from './roomNames'

type Rooms = Pick<DevStore, 'roomlist' | 'floorlist'>

/**
 * Label for a device without a known room: "Not set", or "Loading" if the device was loaded before
 * the rooms.
 */
export const roomless = (zone: string | undefined) =>
  lan_str(zone && !isLoaded(store.getState(), 'rooms') ? 'smart_loading' : 'device_unpartitioned')

/** Name of the room that a device is in. */
export function roomOf(
  record: Pick<SvcRecord, 'zone'> | undefined,
  { roomlist, floorlist }: Rooms,
) {
  const room = roomlist.find(({ zoneId }) => zoneId === record?.zone)
  return room ? withFloor(roomName(room, roomlist), room, floorlist) : roomless(record?.zone)
}

/**
 * Short room label such as "[Kitchen]". To leave space for the device's name, the floor is only
 * included if another room has the same name.
 */
export function roomLabel(record: SvcRecord | undefined, { roomlist, floorlist }: Rooms) {
  const own = roomlist.find(({ zoneId }) => zoneId === record?.zone)
  const label = (floors: FloorInfo[]) => `[${roomOf(record, { roomlist, floorlist: floors })}]`
  const twins = roomlist.filter(({ name }) => name === own?.name)
  const isTwin = new Set(twins.map((room) => roomName(room, roomlist))).size < twins.length
  return label(isTwin ? floorlist : [])
}

export const useRoomLabel = (record: SvcRecord | undefined) =>
  useAppSelector(({ devStore }) => roomLabel(record, devStore))
