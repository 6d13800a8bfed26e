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
import { SvcType } from '../store/svcType'

/** Error code that a reply has as its `devId` when the gateway is offline or not ready. */
export const UNREACHABLE = '-20003'

/**
 * Whether this is still the current house's gateway. Stale responses of a house that the user has
 * left must not fill the store.
 */
export const isCurrent = (gwId: string) => gwId === store.getState().gwStore.houseInfo.mainGwId

/** For each list of the house: the command that requests it, and the action that stores the reply. */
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

/**
 * Stores a reply through the report queue: stored directly, it would be overwritten by older
 * reports that are still in the queue.
 */
export function queueList(gwId: string, type: string, pramskey: string, pramsValue: unknown) {
  if (!isCurrent(gwId)) return
  store.dispatch(reportReceived({ action: 'houseList', res: { type, pramskey, pramsValue } }))
}

/**
 * Requests a list of the house. If the gateway reports a change of this list during the request,
 * the response may be stale, so requests the list again.
 */
async function requestFreshList(kind: ListKind | 'tiles', gwId: string, commands: SvcCmd[]) {
  for (;;) {
    const { result, stop } = waitForEvent(
      'svc_attrsChangeCallback',
      ({ devId, attrsInfo: [first] }) =>
        (devId === gwId &&
          first?.svcId === SvcType.svcGateway &&
          first.attrId === HOUSE_ATTR[kind]) ||
        undefined,
    )
    const request = () => TovikSDKManager.dev_svcCmdsRequest(gwId, commands)
    const reply = await retryOnLinkLoss(request, () => isCurrent(gwId)).finally(stop)
    if (!(await result)) return reply
  }
}

/**
 * Logs a failed request and returns undefined instead of throwing. For callers that can go on with
 * the old data.
 */
async function ifAnswered<Given>(what: string, request: Promise<Given>) {
  try {
    return await request
  } catch (error) {
    log.warn(`${what} of the house: ${error}`)
    return undefined
  }
}

/**
 * Loads a list of the house into the store and returns it. If the gateway rejects the request,
 * clears the list and returns undefined. If there is no reply, throws and leaves the list as it is.
 */
export async function readHouseList<Kind extends ListKind>(kind: Kind, gwId: string) {
  const { command, type, pramskey } = lists[kind]
  const { devId, info } = await requestFreshList(kind, gwId, [command])
  if (devId === UNREACHABLE) throw new Error('the gateway is away')
  const [answer] = info
  const isAccepted = devId === gwId && !(answer?.status! < 0)
  if (isAccepted && !answer) throw new Error('an empty answer')
  const content = isAccepted ? answer?.content || [] : []
  if (!Array.isArray(content)) throw new Error('not a list')
  queueList(gwId, type, pramskey, content)
  return isAccepted ? (content as Entries[Kind][]) : undefined
}

/**
 * Loads the tiles of these rooms in one request. Returns true if the tiles of all these rooms have
 * arrived. The stored tiles of other rooms stay unchanged.
 */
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

/** Loads the rooms, then their tiles. Returns true if all rooms and tiles have arrived. */
export async function readRooms(gwId: string): Promise<boolean> {
  const rooms = await readHouseList('rooms', gwId)
  return !!rooms && readTiles(rooms.filter(isRecord), gwId)
}

/** Loads a list of the house; undefined if the gateway rejects the request or doesn't reply. */
export const requestHouseList = <Kind extends ListKind>(kind: Kind, gwId: string) =>
  ifAnswered(kind, readHouseList(kind, gwId))

export const requestTiles = async (...question: Parameters<typeof readTiles>) =>
  !!(await ifAnswered('tiles', readTiles(...question)))

export const requestRooms = async (gwId: string) => !!(await ifAnswered('rooms', readRooms(gwId)))
