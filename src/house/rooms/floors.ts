import { devActions } from '@/app/actions'
import { askHouse, currentGateway, houseCmd } from '@/app/gateway/requests'
import { store, type FloorInfo, type RoomInfo } from '@/app/store'
import { type FloorTab } from '@/app/utils/floors'
import { lan_str, type TextKey } from '@/i18n'
import { UI } from '@/ui'

import { type RoomItem } from './commands'

const MOST_FLOORS = 5
const FULL = -10048
const floorNames: TextKey[] = [
  'floor_manage_1',
  'floor_manage_2',
  'floor_manage_3',
  'floor_manage_4',
  'floor_manage_5',
]

const readFloors = () => store.dispatch(devActions.request_floorlist(currentGateway()))

/** A house gets its first floor together with the second, since one alone tells nothing apart. */
export async function addFloor(): Promise<boolean> {
  const { length } = store.getState().devStore.floorlist
  const names = length ? [floorNames[length]] : floorNames.slice(0, 2)
  let isMade = false
  for (const key of names) {
    const floor = { floorId: '', ...(key && { name: lan_str(key) }) }
    const [{ status }] = await askHouse(houseCmd('51', floor))
    isMade ||= status === 0
    if (status === FULL) {
      UI.Toast(lan_str('device_add_quantity', { name: String(MOST_FLOORS) }), 1000, true, 'bottom')
    }
  }
  if (isMade) await readFloors()
  return isMade
}

export async function renameFloor({ floorId, num }: FloorInfo, name: string): Promise<boolean> {
  const [{ status }] = await askHouse(houseCmd('52', { floorId, name, num }))
  return status === 0
}

/** Takes the floor's rooms with it. */
export async function deleteFloor(floorId: string): Promise<boolean> {
  const [{ status }] = await askHouse(houseCmd('53', floorId))
  return status === 0
}

export async function sortFloors(floorIds: string[]): Promise<boolean> {
  const [{ status }] = await askHouse(houseCmd('54', floorIds))
  if (status === 0) await readFloors()
  return status === 0
}

/** Rooms, or the sub-rooms of one. */
export async function sortRooms(zoneIds: string[]): Promise<boolean> {
  const [{ status }] = await askHouse(houseCmd('73', zoneIds))
  if (status === 0) await store.dispatch(devActions.request_roomlist(currentGateway()))
  return status === 0
}

/** The order of the whole house after the rooms of one tab were moved. */
export function houseOrder(tabs: FloorTab[], moved: FloorTab, rooms: RoomInfo[]): string[] {
  const listed = tabs
    .filter(({ floorId }) => floorId !== 'favoriteRooms')
    .flatMap((tab) => (tab.floorId === moved.floorId ? moved.rooms : tab.rooms))
  const others = rooms
    .filter(({ zoneId, isSub }) => String(isSub) !== '1' && !listed.includes(zoneId))
    .sort((a, b) => Number(a.num) - Number(b.num))
  return [...listed, ...others.map(({ zoneId }) => zoneId)]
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
  fnum: String(room.fnum ?? ''),
})

export async function sortFavourites(rooms: RoomInfo[]): Promise<boolean> {
  const edits = rooms.map((room, place) =>
    houseCmd('16', { ...itemOf(room), fnum: String(place + 1) }),
  )
  const answers = await askHouse(...edits)
  return answers.every(({ status }) => status === 0)
}
