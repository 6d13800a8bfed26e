import { useAppSelector, type SvcRecord } from '@/app/store'
import { roomName, withFloor } from '@/device'
import { lan_str } from '@/i18n'

const LONGEST = 7

/** Where a device stands, short enough to leave room for its name. */
export const useRoomLabel = (record: SvcRecord | undefined) =>
  useAppSelector(({ devStore: { roomlist, floorlist } }) => {
    const room = roomlist.find(({ zoneId }) => zoneId === record?.zone)
    const label = room
      ? withFloor(roomName(room, roomlist), room, floorlist)
      : lan_str('device_unpartitioned')
    return label.length > LONGEST ? `[${label.slice(0, LONGEST)}...]` : `[${label}]`
  })
