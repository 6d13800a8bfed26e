import { type RoomInfo } from '@/app/store'
import { lan_str, type TextKey } from '@/i18n'

/** Offered in a house that has no rooms yet, by their pictures. */
const suggested: Record<string, TextKey> = {
  1: 'verireri_room_1',
  3: 'vudavo_bedroom',
  8: 'verireri_room_9',
  22: 'verireri_room_22',
}

/** No room that a house really has is called so. */
const SUGGESTED_PREFIX = 'suggested '

/** The rooms that a new house could begin with; they come about when something is put into them. */
export const suggestedRooms = (): RoomInfo[] =>
  Object.entries(suggested).map(([icon, key], num) => ({
    zoneId: SUGGESTED_PREFIX + icon,
    name: lan_str(key),
    icon,
    floorId: '',
    num,
  }))

export const isSuggested = (room: RoomInfo) => room.zoneId.startsWith(SUGGESTED_PREFIX)
