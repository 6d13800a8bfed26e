import { TovikSDKManager, type SvcCmd } from '@/platform/bridge'
import { log } from '@/platform/log'

import { houseCmd } from './requests'
import { store, type Action, type TileSet } from '../store'

/** An answer may come after the house was left; it must not fill the store again. */
export const isCurrent = (gwId: string) => gwId === store.getState().gwStore.houseInfo.mainGwId

const lists = {
  floors: {
    command: houseCmd('50'),
    store: (list) => ({ type: 'REQ_FLOORLIST', floorlist: list as [] }),
  },
  rooms: {
    command: houseCmd('14'),
    store: (list) => ({ type: 'REQ_ROOMLIST', roomlist: list as [] }),
  },
  scenes: {
    command: houseCmd('18'),
    store: (list) => ({ type: 'REQ_SCENELIST', sceneList: list as [] }),
  },
  timers: {
    command: houseCmd('25', null),
    store: (list) => ({ type: 'REQ_TIMETASKLIST', timeTaskList: list as [] }),
  },
  routines: {
    command: houseCmd('33', null),
    store: (list) => ({ type: 'REQ_LINKAGETASKLIST', linkageTaskList: list as [] }),
  },
} satisfies Record<string, { command: SvcCmd; store: (list: unknown[]) => Action }>

/**
 * Reads a list of the house into the store. A gateway that refuses empties the list; one that can't
 * be reached, or answers with something else than a list, leaves it as it was.
 */
export async function requestHouseList(kind: keyof typeof lists, gwId: string): Promise<void> {
  const { command, store: action } = lists[kind]
  try {
    const { devId, info } = await TovikSDKManager.dev_svcCmdsRequest(gwId, [command])
    const content = devId === gwId ? (info[0]?.content ?? []) : []
    if (!Array.isArray(content)) throw new Error('not a list')
    if (isCurrent(gwId)) store.dispatch(action(content))
  } catch (error) {
    log.warn(`${kind} of the house: ${error}`)
  }
}

/** Reads the tiles of all rooms in one request; an answer that can't be read whole changes nothing. */
export async function requestTiles(rooms: { zoneId: string }[], gwId: string): Promise<void> {
  if (!rooms.length) return
  try {
    const commands = rooms.map(({ zoneId }) => houseCmd('41', zoneId))
    const { info } = await TovikSDKManager.dev_svcCmdsRequest(gwId, commands)
    const sets = info.map(({ content }) => content as TileSet)
    const tiles = Object.fromEntries(sets.map((set) => [set.zoneId, set]))
    if (isCurrent(gwId)) store.dispatch({ type: 'SAVE_TILE_INFO', info: tiles })
  } catch (error) {
    log.warn(`tiles of the house: ${error}`)
  }
}

/** The rooms, then their tiles. */
export async function requestRooms(gwId: string): Promise<void> {
  await requestHouseList('rooms', gwId)
  await requestTiles(store.getState().devStore.roomlist, gwId)
}
