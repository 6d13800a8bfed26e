import { type RoomInfo } from '@/app/store'
import { lan_str, type TextKey } from '@/i18n'

/** Rooms that are suggested to a house without rooms: number of the room's picture → name. */
const suggested: Record<string, TextKey> = {
  1: 'verireri_room_1',
  3: 'vudavo_bedroom',
  8: 'verireri_room_9',
  22: 'verireri_room_22',
}

/** Id prefix of suggested rooms, which no real room has. */
const SUGGESTED_PREFIX = 'suggested '

/** Rooms suggested to a new house. Each is created once a device is assigned to it. */
export const suggestedRooms = (): RoomInfo[] =>
  Object.entries(suggested).map(([icon, key], num) => ({
    zoneId: SUGGESTED_PREFIX + icon,
    name: lan_str(key),
    icon,
    floorId: '',
    num,
  }))

export const isSuggested = (room: RoomInfo) => room.zoneId.startsWith(SUGGESTED_PREFIX)
