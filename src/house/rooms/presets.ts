import { type RoomItem } from '@/app/saving/roomList'
import { type RoomInfo } from '@/app/store'
import { lan_str, type TextKey } from '@/i18n'

/**
 * Picture number → name of the room picture. A room created from a preset gets the picture and its
 * name.
 */
export const roomPictures: Record<string, TextKey> = {
  1: 'verireri_room_1',
  2: 'verireri_room_2',
  3: 'verireri_room_4',
  4: 'verireri_room_5',
  5: 'verireri_room_6',
  6: 'verireri_room_7',
  7: 'verireri_room_8',
  8: 'verireri_room_9',
  9: 'verireri_room_10',
  10: 'verireri_room_11',
  11: 'verireri_room_12',
  12: 'verireri_room_3',
  13: 'verireri_room_13',
  14: 'verireri_room_14',
  15: 'verireri_room_15',
  16: 'verireri_room_16',
  17: 'verireri_room_17',
  18: 'verireri_room_18',
  19: 'verireri_room_19',
  20: 'verireri_room_20',
  21: 'verireri_room_21',
  22: 'verireri_room_22',
  23: 'verireri_room_23',
}

export interface RoomPreset {
  /** Number of the room's picture, which is its key in `roomPictures`. */
  icon: string
  /** Picture numbers of the sub-rooms that this room can have. */
  subRooms: string[]
}

const preset = (icon: string, ...subRooms: string[]): RoomPreset => ({ icon, subRooms })

export const mainPresets: RoomPreset[] = [
  preset('1', '15', '16', '14', '18'),
  preset('2'),
  ...['3', '4', '5', '6', '7'].map((bedroom) => preset(bedroom, '10', '16', '14')),
  preset('8', '16'),
  preset('9', '16'),
  ...['12', '17', '19', '20', '21', '22', '23'].map((icon) => preset(icon)),
]
/** Presets that are usually sub-rooms, but can also be created as separate rooms. */
export const independentPresets = ['10', '13', '14', '18', '15', '16'].map((icon) => preset(icon))

export const pictureName = (icon: string) => lan_str(roomPictures[icon]!)

/** Whether a room of this name usually has sub-rooms. */
export const mayHaveSubRooms = (name: string) =>
  mainPresets.some(({ icon, subRooms }) => subRooms.length > 0 && pictureName(icon) === name)

export const namedRoom = (rooms: RoomInfo[], icon: string) =>
  rooms.find(({ name }) => name === pictureName(icon))

/** Whether the room created from the preset `master` already has this sub-room. */
export const hasSubRoom = (rooms: RoomInfo[], master: string, icon: string) =>
  rooms.some(
    ({ name, isSub, masterZone }) =>
      String(isSub) === '1' &&
      name === pictureName(icon) &&
      rooms.some((room) => room.zoneId === masterZone && room.name === pictureName(master)),
  )

/** Ticked preset: "3" is the master bedroom, "3.10" its wash room. */
export type Tick = string

/** Toggles a preset; unticking it unticks its sub-rooms too. */
export const toggled = (ticks: Tick[], tick: Tick): Tick[] =>
  ticks.includes(tick)
    ? ticks.filter((one) => one !== tick && !one.startsWith(`${tick}.`))
    : [...ticks, tick]

/**
 * Rooms to create on a floor. Each list is either a new room with its sub-rooms, or one new
 * sub-room for an existing room.
 */
export function roomsToMake(ticks: Tick[], rooms: RoomInfo[], floorId: string): RoomItem[][] {
  const item = (icon: string, isSub: string): RoomItem => ({
    zoneId: '',
    name: pictureName(icon),
    icon,
    personal: '0',
    floorId,
    isSub,
    favorites: '0',
  })
  const lists = new Map<string, RoomItem[]>()
  // Sorted, so that a room comes before its sub-rooms.
  for (const tick of [...ticks].sort()) {
    const [master = '', part] = tick.split('.')
    const existing = namedRoom(rooms, master)
    if (!part) {
      // The room may already exist, if the gateway accepted only some of the rooms in the previous
      // attempt.
      if (!existing) lists.set(master, [item(master, '0')])
      continue
    }
    if (hasSubRoom(rooms, master, part)) continue
    const made = lists.get(master)
    if (made) made.push(item(part, '1'))
    else if (existing) lists.set(tick, [{ ...item(part, '1'), masterZone: existing.zoneId }])
  }
  return [...lists.values()]
}
