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

/** Of a device whose room isn't among those of the house, or not yet: devices may come first. */
export const roomless = (zone: string | undefined) =>
  lan_str(zone && !isLoaded(store.getState(), 'rooms') ? 'smart_loading' : 'device_unpartitioned')

/** Where a device stands. */
export function roomOf(
  record: Pick<SvcRecord, 'zone'> | undefined,
  { roomlist, floorlist }: Rooms,
) {
  const room = roomlist.find(({ zoneId }) => zoneId === record?.zone)
  return room ? withFloor(roomName(room, roomlist), room, floorlist) : roomless(record?.zone)
}

/** The same, with the floor only where another room has that name: it takes room from the device's. */
export function roomLabel(record: SvcRecord | undefined, { roomlist, floorlist }: Rooms) {
  const own = roomlist.find(({ zoneId }) => zoneId === record?.zone)
  const label = (floors: FloorInfo[]) => `[${roomOf(record, { roomlist, floorlist: floors })}]`
  const twins = roomlist.filter(({ name }) => name === own?.name)
  const isTwin = new Set(twins.map((room) => roomName(room, roomlist))).size < twins.length
  return label(isTwin ? floorlist : [])
}

export const useRoomLabel = (record: SvcRecord | undefined) =>
  useAppSelector(({ devStore }) => roomLabel(record, devStore))
