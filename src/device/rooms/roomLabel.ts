import { useAppSelector, type DevStore, type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'

import { roomName, withFloor } from './roomNames'

type Rooms = Pick<DevStore, 'roomlist' | 'floorlist'>

/** Where a device stands. */
export function roomOf(
  record: Pick<SvcRecord, 'zone'> | undefined,
  { roomlist, floorlist }: Rooms,
) {
  const room = roomlist.find(({ zoneId }) => zoneId === record?.zone)
  return room
    ? withFloor(roomName(room, roomlist), room, floorlist)
    : lan_str('device_unpartitioned')
}

/** The same without the floor, which leaves room for the device's name. */
export const useRoomLabel = (record: SvcRecord | undefined) =>
  useAppSelector(({ devStore: { roomlist } }) => `[${roomOf(record, { roomlist, floorlist: [] })}]`)
