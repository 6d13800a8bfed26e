import { devActions } from '@/app/actions'
import { showNoAnswer } from '@/app/cloud'
import { requestHouseList } from '@/app/gateway/houseLists'
import {
  sendToGateway,
  currentGatewayId,
  houseCmd,
  NO_ANSWER,
  sendToGatewayWithRetry,
} from '@/app/gateway/requests'
import { itemOf } from '@/app/saving/roomList'
import { createEntrySaver, type ListAdapter } from '@/app/saving/saveEntry'
import { store, type FloorInfo, type RoomInfo } from '@/app/store'
import { type FloorTab } from '@/app/utils/floors'
import { byNumber } from '@/app/utils/listSort'
import { lan_str, type TextKey } from '@/i18n'
import { UI } from '@/ui'

const MOST_FLOORS = 5
const FULL = -10048
const floorNames: TextKey[] = [
  'floor_manage_1',
  'floor_manage_2',
  'floor_manage_3',
  'floor_manage_4',
  'floor_manage_5',
]

/**
 * Whether the gateway has accepted all commands. Only a timeout shows a toast: after a rejection
 * the list visibly stays as it was.
 */
function allAccepted(...answers: { status: number }[]): boolean {
  if (answers.some(({ status }) => status === NO_ANSWER)) showNoAnswer()
  return answers.every(({ status }) => status === 0)
}

const readList = () => requestHouseList('floors', currentGatewayId())

/** After a timeout: reloads the floors to see whether the change was applied. */
async function isDone(answer: { status: number }, wasApplied: (floorIds: string[]) => boolean) {
  if (answer.status === NO_ANSWER) {
    const floors = await readList()
    if (floors && wasApplied(floors.map(({ floorId }) => String(floorId)))) return true
  }
  return allAccepted(answer)
}

const readFloors = () => store.dispatch(devActions.request_floorlist(currentGatewayId()))

/**
 * Default name for a new floor: the third floor is called "3rd floor". If that name is already in
 * use, returns the first default name that is free.
 */
function nextFloorName(floors: FloorInfo[]): TextKey | undefined {
  const isFree = (key: TextKey) => !floors.some(({ name }) => name === lan_str(key))
  const byNumber = floorNames[floors.length]
  return byNumber && (isFree(byNumber) ? byNumber : floorNames.find(isFree))
}

/**
 * Moves rooms without a floor to the first floor. Such rooms were created before the house had
 * floors, and no floor's tab would show them.
 */
async function moveRoomsToFirstFloor() {
  const { roomlist, floorlist } = store.getState().devStore
  const [first] = byNumber(floorlist)
  const left = roomlist.filter(
    (room) =>
      String(room.isSub) !== '1' && !floorlist.some(({ floorId }) => floorId === room.floorId),
  )
  if (!first || !left.length) return
  const edits = left.map((room) => houseCmd('16', { ...itemOf(room), floorId: first.floorId }))
  allAccepted(...(await sendToGatewayWithRetry(...edits)))
}

const floorList: ListAdapter<FloorInfo, Omit<FloorInfo, 'floorId'>> = {
  read: readList,
  idOf: ({ floorId }) => String(floorId),
  fieldsOf: ({ name, num }) => ({ name, num }),
  entryOf: (fields, old) => ({ floorId: old?.floorId ?? '', ...fields }),
  async send(floor, isNew) {
    const [{ status }] = await (isNew
      ? sendToGateway(houseCmd('51', floor))
      : sendToGatewayWithRetry(houseCmd('52', floor)))
    return status
  },
  staysGone: true,
}

/**
 * Race: two users who add a floor at the same time give it the same default name. The later floor
 * is renamed.
 */
async function renameDuplicateFloor() {
  const floors = byNumber((await readList()) ?? [])
  const isUsual = ({ name }: FloorInfo) => floorNames.some((key) => lan_str(key) === name)
  const isSecond = (floor: FloorInfo) => floors.find(({ name }) => name === floor.name) !== floor
  const twin = floors.find((floor) => isUsual(floor) && isSecond(floor))
  const free = twin && nextFloorName(floors.filter((floor) => floor !== twin))
  if (twin && free) await renameFloor(twin, lan_str(free))
}

/**
 * Adds a floor. If the house has no floors yet, adds two: with only one, all rooms would be on the
 * same floor.
 */
export async function addFloor(): Promise<boolean> {
  const floors = await readList()
  if (!floors) {
    showNoAnswer()
    return false
  }
  const names = floors.length ? [nextFloorName(floors)] : floorNames.slice(0, 2)
  let isMade = false
  for (const key of names) {
    const status = await createEntrySaver()(floorList, key ? { name: lan_str(key) } : {})
    isMade ||= status === 0
    if (status === NO_ANSWER) showNoAnswer()
    if (status === FULL) {
      UI.Toast(lan_str('device_add_quantity', { name: String(MOST_FLOORS) }), 1000, true, 'bottom')
    }
  }
  if (isMade) {
    await renameDuplicateFloor()
    await readFloors()
    await moveRoomsToFirstFloor()
  }
  return isMade
}

export async function renameFloor(floor: FloorInfo, name: string): Promise<boolean> {
  const status = await createEntrySaver(floor)(floorList, { name })
  if (status === NO_ANSWER) showNoAnswer()
  return status === 0
}

/** Deletes the floor together with its rooms. */
export async function deleteFloor(floorId: string): Promise<boolean> {
  const [answer] = await sendToGateway(houseCmd('53', floorId))
  return isDone(answer, (floorIds) => !floorIds.includes(floorId))
}

export async function sortFloors(floorIds: string[]): Promise<boolean> {
  const isSorted = allAccepted(...(await sendToGatewayWithRetry(houseCmd('54', floorIds))))
  if (isSorted) await readFloors()
  return isSorted
}

/** Saves a new order of the rooms, or of the sub-rooms of one room. */
export async function sortRooms(zoneIds: string[]): Promise<boolean> {
  const isSorted = allAccepted(...(await sendToGatewayWithRetry(houseCmd('73', zoneIds))))
  if (isSorted) await store.dispatch(devActions.request_roomlist(currentGatewayId()))
  return isSorted
}

/** Ids of all rooms in the house, floor by floor. Rooms without a floor come last. */
export function houseOrder(tabs: FloorTab[], rooms: RoomInfo[]): string[] {
  const listed = tabs
    .filter(({ floorId }) => floorId !== 'favoriteRooms')
    .flatMap((tab) => tab.rooms)
  const others = byNumber(rooms).filter(
    ({ zoneId, isSub }) => String(isSub) !== '1' && !listed.includes(zoneId),
  )
  return [...listed, ...others.map(({ zoneId }) => zoneId)]
}

export async function sortFavourites(zoneIds: string[]): Promise<boolean> {
  const rooms = (await requestHouseList('rooms', currentGatewayId())) ?? []
  const edits = rooms
    .filter(({ zoneId }) => zoneIds.includes(zoneId))
    .map((room) => houseCmd('16', { ...itemOf(room), fnum: `${zoneIds.indexOf(room.zoneId) + 1}` }))
  return allAccepted(...(await sendToGatewayWithRetry(...edits)))
}
