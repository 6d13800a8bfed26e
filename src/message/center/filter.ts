import { type DevStore, type FloorInfo, type RoomInfo } from '@/app/store'
import { masterRoomOf } from '@/app/utils/floors'
import { byNumber } from '@/app/utils/listSort'
import { categoryName } from '@/device/filter'

export interface RoomChip {
  zoneId: string
  name: string
  floorName: string
  /** Name of the parent room if this is a sub-room, otherwise empty. */
  masterName: string
}

export interface FilterChoices {
  /** Codes of device categories. */
  categories: string[]
  floors: { name: string; rooms: RoomChip[] }[]
}

type Rooms = Pick<DevStore, 'roomlist' | 'floorlist'>

function chipOf(room: RoomInfo, { roomlist, floorlist }: Rooms): RoomChip {
  return {
    zoneId: room.zoneId,
    name: room.name,
    floorName: floorlist.find(({ floorId }) => floorId === room.floorId)?.name ?? '',
    masterName: masterRoomOf(room, roomlist)?.name ?? '',
  }
}

/** Filter options for the messages of the house: device categories, and rooms by floor. */
export function filterChoices(home: Rooms & Pick<DevStore, 'sevmap'>): FilterChoices {
  const { sevmap, roomlist, floorlist } = home
  const categories = new Set(
    Object.values(sevmap).flatMap(({ category }) => (category ? [String(category)] : [])),
  )
  const chips = (rooms: RoomInfo[]) => rooms.map((room) => chipOf(room, home))
  const onFloor = ({ floorId, name }: FloorInfo) => ({
    name,
    rooms: chips(roomlist.filter((room) => room.floorId === floorId)),
  })
  const floors = floorlist.length
    ? byNumber(floorlist).map(onFloor)
    : [{ name: '', rooms: chips(roomlist) }]
  return {
    categories: [...categories].sort((a, b) => Number(a) - Number(b)),
    floors: floors.filter(({ rooms }) => rooms.length),
  }
}

export interface MessageFilter {
  categories: string[]
  rooms: RoomChip[]
}

export const noFilter: MessageFilter = { categories: [], rooms: [] }

export const isNarrow = ({ categories, rooms }: MessageFilter) =>
  !!(categories.length + rooms.length)

/** Filter for the one room that the message centre was opened for. */
export function filterOfRoom(zoneId: string, home: Rooms): MessageFilter {
  const room = home.roomlist.find((other) => other.zoneId === zoneId)
  const unknown = { zoneId, name: '', floorName: '', masterName: '' }
  return { categories: [], rooms: [room ? chipOf(room, home) : unknown] }
}

const roomLabel = ({ floorName, masterName, name }: RoomChip) =>
  [floorName, masterName, name].filter(Boolean).join('-')

/** Text of the active filter, such as "Lock/Socket First floor-Kitchen". */
export const filterLabel = ({ categories, rooms }: MessageFilter) =>
  [categories.map((code) => categoryName(code)), rooms.map(roomLabel)]
    .map((names) => names.join('/'))
    .join(' ')
    .trim()

/** Services of the house that match the filter. */
export const servicesIn = (
  { categories, rooms }: MessageFilter,
  { sevmap }: Pick<DevStore, 'sevmap'>,
) =>
  Object.values(sevmap).filter(
    ({ category, zone }) =>
      (!categories.length || categories.includes(String(category))) &&
      (!rooms.length || rooms.some(({ zoneId }) => zoneId === zone)),
  )

/** The filter as query parameters for the cloud, with separate parameters for rooms and sub-rooms. */
export function filterFields({ categories, rooms }: MessageFilter) {
  const ids = (isPart: boolean) =>
    rooms
      .filter(({ masterName }) => !!masterName === isPart)
      .map(({ zoneId }) => zoneId)
      .join(',')
  return { categoryIds: categories.join(','), roomIds: ids(false), subRoomIds: ids(true) }
}
