/*
 * Finds a device's room by its zone and words it with the floor, in full or shortened for a row.
 */
import { useAppSelector, type DevStore, type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'

import { roomName, withFloor } from '../rooms'

/**
 * In characters, without the brackets: "Kitchen 2" becomes "[Kitchen...]", while exactly 7
 * characters stay whole.
 */
const LONGEST = 7

type Rooms = Pick<DevStore, 'roomlist' | 'floorlist'>

/** Where a device stands. */
export function roomOf(
  record: Pick<SvcRecord, 'zone'> | undefined,
  { roomlist, floorlist }: Rooms,
) {
  // Without a record or a matching room, the fallback text is used.
  const room = roomlist.find(({ zoneId }) => zoneId === record?.zone)
  return room
    ? withFloor(roomName(room, roomlist), room, floorlist)
    : lan_str('device_unpartitioned')
}

/** The same, short enough to leave room for the device's name. */
export const useRoomLabel = (record: SvcRecord | undefined) =>
  useAppSelector(({ devStore }) => {
    const room = roomOf(record, devStore)
    return room.length > LONGEST ? `[${room.slice(0, LONGEST)}...]` : `[${room}]`
  })
