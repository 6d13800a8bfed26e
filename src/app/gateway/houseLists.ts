import { TovikSDKManager, type SvcCmd, type SvcCmdsReply } from '@/platform/bridge'
import { isRecord } from '@/platform/checks'
import { log } from '@/platform/log'
import { HOUSE_ATTR } from '@/platform/bridge/wire'

import { heard } from './heard'
import { houseCmd } from './requests'
import { store, type RoomInfo, type TileSet } from '../store'
import { reported } from '../store/routing'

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

/** Answers take their turn among the reports, so that what was reported before doesn't undo them. */
export function keep(gwId: string, type: string, pramskey: string, pramsValue: unknown) {
  if (!isCurrent(gwId)) return
  store.dispatch(reported({ action: 'houseList', res: { type, pramskey, pramsValue } }))
}

/** Asks again while the list changes: its news may have overtaken an older answer. */
async function askForList(kind: keyof typeof lists | 'tiles', gwId: string, commands: SvcCmd[]) {
  for (;;) {
    const { word, stop } = heard(
      'svc_attrsChangeCallback',
      ({ devId, attrsInfo: [first] }) =>
        (devId === gwId && first?.svcId === '103' && first.attrId === HOUSE_ATTR[kind]) ||
        undefined,
    )
    const reply = await TovikSDKManager.dev_svcCmdsRequest(gwId, commands).finally(stop)
    if (!(await word)) return reply
  }
}

/** What the gateway gave for each command. It throws where one of them has no good answer. */
function contentsOf({ info }: SvcCmdsReply, commands: SvcCmd[]): unknown[] {
  return commands.map((_, place) => {
    const { status, content } = info[place]!
    if (Number(status) < 0) throw new Error(`refused with ${status}`)
    return content
  })
}

/**
 * Reads a list of the house into the store and gives it, or nothing when that failed. A gateway that
 * refuses empties the list; one that can't be reached, or answers with something else than a list,
 * leaves it as it was.
 */
export async function requestHouseList(
  kind: keyof typeof lists,
  gwId: string,
): Promise<unknown[] | undefined> {
  const { command, type, pramskey } = lists[kind]
  try {
    const reply = await askForList(kind, gwId, [command])
    if (reply.devId === UNREACHABLE) throw new Error('the gateway is away')
    const isAnswered = reply.devId === gwId
    const [content = []] = isAnswered ? contentsOf(reply, [command]) : []
    if (!Array.isArray(content)) throw new Error('not a list')
    keep(gwId, type, pramskey, content)
    return isAnswered ? content : undefined
  } catch (error) {
    log.warn(`${kind} of the house: ${error}`)
    return undefined
  }
}

/**
 * Reads the tiles of all rooms in one request, and tells whether that went well; an answer that can't
 * be read whole changes nothing.
 */
export async function requestTiles(rooms: { zoneId: string }[], gwId: string): Promise<boolean> {
  if (!rooms.length) return true
  try {
    const commands = rooms.map(({ zoneId }) => houseCmd('41', zoneId))
    const reply = await askForList('tiles', gwId, commands)
    const sets = contentsOf(reply, commands) as TileSet[]
    keep(gwId, 'SAVE_TILE_INFO', 'info', Object.fromEntries(sets.map((set) => [set.zoneId, set])))
    return true
  } catch (error) {
    log.warn(`tiles of the house: ${error}`)
    return false
  }
}

/** The rooms, then their tiles; true when both came. */
export async function requestRooms(gwId: string): Promise<boolean> {
  const rooms = await requestHouseList('rooms', gwId)
  return !!rooms && requestTiles(rooms.filter(isRecord) as unknown as RoomInfo[], gwId)
}
