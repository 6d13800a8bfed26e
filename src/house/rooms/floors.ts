import { devActions } from '@/app/actions'
import { showNoAnswer } from '@/app/cloud'
import { requestHouseList } from '@/app/gateway/houseLists'
import { askHouse, currentGateway, houseCmd, NO_ANSWER, reaskHouse } from '@/app/gateway/requests'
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

/** A refusal shows by what stays as it was; without an answer the user can't know. */
function accepted(...answers: { status: number }[]): boolean {
  if (answers.some(({ status }) => status === NO_ANSWER)) showNoAnswer()
  return answers.every(({ status }) => status === 0)
}

/** Without an answer it may have been done all the same: then the floors themselves tell. */
async function isDone(answer: { status: number }, isSo: (floorIds: string[]) => boolean) {
  if (answer.status === NO_ANSWER) {
    const floors = (await requestHouseList('floors', currentGateway())) as FloorInfo[] | undefined
    if (floors && isSo(floors.map(({ floorId }) => String(floorId)))) return true
  }
  return accepted(answer)
}

const readFloors = () => store.dispatch(devActions.request_floorlist(currentGateway()))

/** By the number of floors, unless one that was named so is left of several. */
function nextFloorName(floors: FloorInfo[]): TextKey | undefined {
  const isFree = (key: TextKey) => !floors.some(({ name }) => name === lan_str(key))
  const byNumber = floorNames[floors.length]
  return byNumber && (isFree(byNumber) ? byNumber : floorNames.find(isFree))
}

/** Rooms from before there were floors come to the first one: on none of them they would be out of reach. */
async function bringInRooms() {
  const { roomlist, floorlist } = store.getState().devStore
  const [first] = [...floorlist].sort((a, b) => Number(a.num) - Number(b.num))
  const left = roomlist.filter(
    (room) =>
      String(room.isSub) !== '1' && !floorlist.some(({ floorId }) => floorId === room.floorId),
  )
  if (!first || !left.length) return
  const edits = left.map((room) => houseCmd('16', { ...itemOf(room), floorId: first.floorId }))
  accepted(...(await reaskHouse(...edits)))
}

/** A house gets its first floor together with the second, since one alone tells nothing apart. */
export async function addFloor(): Promise<boolean> {
  const { floorlist } = store.getState().devStore
  const names = floorlist.length ? [nextFloorName(floorlist)] : floorNames.slice(0, 2)
  let isMade = false
  let known = floorlist.length
  for (const key of names) {
    const floor = { floorId: '', ...(key && { name: lan_str(key) }) }
    const [answer] = await askHouse(houseCmd('51', floor))
    if (await isDone(answer, (floorIds) => floorIds.length > known)) {
      isMade = true
      known++
    }
    if (answer.status === FULL) {
      UI.Toast(lan_str('device_add_quantity', { name: String(MOST_FLOORS) }), 1000, true, 'bottom')
    }
  }
  if (isMade) {
    await readFloors()
    await bringInRooms()
  }
  return isMade
}

export async function renameFloor({ floorId, num }: FloorInfo, name: string): Promise<boolean> {
  return accepted(...(await reaskHouse(houseCmd('52', { floorId, name, num }))))
}

/** Takes the floor's rooms with it. */
export async function deleteFloor(floorId: string): Promise<boolean> {
  const [answer] = await askHouse(houseCmd('53', floorId))
  return isDone(answer, (floorIds) => !floorIds.includes(floorId))
}

export async function sortFloors(floorIds: string[]): Promise<boolean> {
  const isSorted = accepted(...(await reaskHouse(houseCmd('54', floorIds))))
  if (isSorted) await readFloors()
  return isSorted
}

/** Rooms, or the sub-rooms of one. */
export async function sortRooms(zoneIds: string[]): Promise<boolean> {
  const isSorted = accepted(...(await reaskHouse(houseCmd('73', zoneIds))))
  if (isSorted) await store.dispatch(devActions.request_roomlist(currentGateway()))
  return isSorted
}

/** The order of the whole house, as its floors show it. */
export function houseOrder(tabs: FloorTab[], rooms: RoomInfo[]): string[] {
  const listed = tabs
    .filter(({ floorId }) => floorId !== 'favoriteRooms')
    .flatMap((tab) => tab.rooms)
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
  return accepted(...(await reaskHouse(...edits)))
}
