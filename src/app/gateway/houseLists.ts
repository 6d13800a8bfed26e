import { TovikSDKManager, type SvcCmd } from '@/platform/bridge'
import { isRecord } from '@/platform/schema'
import { log } from '@/platform/log'
import { HOUSE_ATTR } from '@/platform/bridge/wire'

import { waitForEvent } from './waitForEvent'
import { retryOnLinkLoss, houseCmd } from './requests'
import {
  store,
  type FloorInfo,
  type LinkageTask,
  type RoomInfo,
  type SceneInfo,
  type TileSet,
  type TimeTask,
} from '../store'
import { reportReceived } from '../store/reportActions'

/** Stands in the place of a gateway that is away, or not ready to answer yet. */
export const UNREACHABLE = '-20003'

/** An answer may come after the house was left; it must not fill the store again. */
export const isCurrent = (gwId: string) => gwId === store.getState().gwStore.houseInfo.mainGwId

/** What each list is asked for with, and the action that stores it. */
const lists = {
  floors: { command: houseCmd('50'), type: 'REQ_FLOORLIST', pramskey: 'floorlist' },
  rooms: { command: houseCmd('14'), type: 'REQ_ROOMLIST', pramskey: 'roomlist' },
  scenes: { command: houseCmd('18'), type: 'REQ_SCENELIST', pramskey: 'sceneList' },
  timers: { command: houseCmd('25', null), type: 'REQ_TIMETASKLIST', pramskey: 'timeTaskList' },
  routines: {
    command: houseCmd('33', null),
    type: 'REQ_LINKAGETASKLIST',
    pramskey: 'linkageTaskList',
  },
}

interface Entries {
  floors: FloorInfo
  rooms: RoomInfo
  scenes: SceneInfo
  timers: TimeTask
  routines: LinkageTask
}
type ListKind = keyof Entries

/** Answers take their turn among the reports, so that what was reported before doesn't undo them. */
export function queueList(gwId: string, type: string, pramskey: string, pramsValue: unknown) {
  if (!isCurrent(gwId)) return
  store.dispatch(reportReceived({ action: 'houseList', res: { type, pramskey, pramsValue } }))
}

/** Asks again while the list changes: its news may have overtaken an older answer. */
async function requestFreshList(kind: ListKind | 'tiles', gwId: string, commands: SvcCmd[]) {
  for (;;) {
    const { result, stop } = waitForEvent(
      'svc_attrsChangeCallback',
      ({ devId, attrsInfo: [first] }) =>
        (devId === gwId && first?.svcId === '103' && first.attrId === HOUSE_ATTR[kind]) ||
        undefined,
    )
    const request = () => TovikSDKManager.dev_svcCmdsRequest(gwId, commands)
    const reply = await retryOnLinkLoss(request, () => isCurrent(gwId)).finally(stop)
    if (!(await result)) return reply
  }
}

/** For questions whose failure only leaves things as they are. */
async function ifAnswered<Given>(what: string, request: Promise<Given>) {
  try {
    return await request
  } catch (error) {
    log.warn(`${what} of the house: ${error}`)
    return undefined
  }
}

/**
 * Reads a list of the house into the store and gives it. A gateway that refuses empties the list, and
 * nothing is given. It throws where there was no answer, which leaves the list as it was.
 */
export async function readHouseList<Kind extends ListKind>(kind: Kind, gwId: string) {
  const { command, type, pramskey } = lists[kind]
  const { devId, info } = await requestFreshList(kind, gwId, [command])
  if (devId === UNREACHABLE) throw new Error('the gateway is away')
  const [answer] = info
  const isGiven = devId === gwId && !(answer?.status! < 0)
  if (isGiven && !answer) throw new Error('an empty answer')
  const content = isGiven ? (answer?.content ?? []) : []
  if (!Array.isArray(content)) throw new Error('not a list')
  queueList(gwId, type, pramskey, content)
  return isGiven ? (content as Entries[Kind][]) : undefined
}

/** Reads the tiles of all rooms in one request, and tells whether all came; other rooms keep theirs. */
async function readTiles(rooms: { zoneId: string }[], gwId: string): Promise<boolean> {
  if (!rooms.length) return true
  const commands = rooms.map(({ zoneId }) => houseCmd('41', zoneId))
  const { devId, info } = await requestFreshList('tiles', gwId, commands)
  if (devId === UNREACHABLE) throw new Error('the gateway is away')
  const sets = info.map(({ content }) => content as TileSet).filter(isRecord)
  queueList(
    gwId,
    'SAVE_TILE_INFO',
    'info',
    Object.fromEntries(sets.map((set) => [set.zoneId, set])),
  )
  return sets.length === rooms.length
}

/** The rooms, then their tiles; true when both came whole. */
export async function readRooms(gwId: string): Promise<boolean> {
  const rooms = await readHouseList('rooms', gwId)
  return !!rooms && readTiles(rooms.filter(isRecord), gwId)
}

/** The list, or nothing where it was refused or not answered. */
export const requestHouseList = <Kind extends ListKind>(kind: Kind, gwId: string) =>
  ifAnswered(kind, readHouseList(kind, gwId))

export const requestTiles = async (...question: Parameters<typeof readTiles>) =>
  !!(await ifAnswered('tiles', readTiles(...question)))

export const requestRooms = async (gwId: string) => !!(await ifAnswered('rooms', readRooms(gwId)))
