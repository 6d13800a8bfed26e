import { createSlice } from './slice'
import { type DevStore, type RoomInfo } from './types'

export const initialDevStore: DevStore = {
  sevmap: {},
  roomlist: [],
  floorlist: [],
  scenelist: [],
  timeTaskList: [],
  linkageTaskList: [],
  tileInfo: {},
}

/** Compares ids, which come as numbers or text. */
const same = (a: unknown, b: unknown) => String(a) === String(b)

const without = <T>(list: T[], key: keyof T, id: unknown) =>
  list.filter((item) => !same(item[key], id))

/**
 * Replaces the entry that has the same id as `item`. If there is none, `absent` says whether `item`
 * is appended or ignored.
 */
function replaced<T>(list: T[], key: keyof T, item: T, absent: 'append' | 'ignore'): T[] {
  const place = list.findIndex((other) => same(other[key], item[key]))
  if (place < 0) return absent === 'append' ? [...list, item] : list
  return list.map((other, index) => (index === place ? item : other))
}

/** Sorts rooms by `num`. Returns invalid input unchanged, as the slice validates it afterwards. */
function inOrder(rooms: (RoomInfo | null)[] = []) {
  const place = (room: RoomInfo | null) => Number(room?.num) || 0
  const ordered = Array.isArray(rooms) ? [...rooms].sort((a, b) => place(a) - place(b)) : rooms
  return ordered as RoomInfo[]
}

export const devStore = createSlice(initialDevStore, {
  REQ_DEVLIST: (_, { sevlist }) => ({ sevmap: sevlist }),
  REQ_SERVICEATTRS: (_, { request_updatesvcAttributes }) => ({
    sevmap: request_updatesvcAttributes,
  }),
  REQ_HOME_ROOM_DELETE: (_, { deldeHome_romList }) => ({
    roomlist: inOrder(deldeHome_romList.roomList),
    sevmap: deldeHome_romList.sevMap,
  }),
  REQ_ROOMLIST: (_, { roomlist }) => ({ roomlist: inOrder(roomlist) }),

  SAVE_TILE_INFO: ({ tileInfo }, { info }) => ({ tileInfo: { ...tileInfo, ...info } }),
  CLEAR_TILE_INFO: () => ({ tileInfo: {} }),

  REQ_FLOORLIST: (_, { floorlist = [] }) => ({ floorlist }),
  FLOOR_CREATE_SUC: ({ floorlist }, { floorInfo }) => ({
    floorlist: replaced(floorlist, 'floorId', floorInfo, 'append'),
  }),
  FLOOR_UPDATE_SUC: ({ floorlist }, { floorInfo }) => ({
    floorlist: replaced(floorlist, 'floorId', floorInfo, 'ignore'),
  }),
  FLOOR_DELETE_SUC: ({ floorlist }, { floorId }) => ({
    floorlist: without(floorlist, 'floorId', floorId),
  }),

  REQ_SCENELIST: (_, { sceneList = [] }) => ({ scenelist: sceneList }),
  SCENE_CREATE_SUC: ({ scenelist }, { sceneInfo }) => ({ scenelist: [...scenelist, sceneInfo] }),
  SCENE_UPDATE_SUC: ({ scenelist }, { sceneInfo }) => {
    const old = scenelist.find((scene) => same(scene.sceneId, sceneInfo.sceneId))
    const favorites = sceneInfo.favorites === '' && old ? old.favorites : sceneInfo.favorites
    return { scenelist: replaced(scenelist, 'sceneId', { ...sceneInfo, favorites }, 'ignore') }
  },
  SCENE_DELETE_SUC: ({ scenelist }, { sceneId }) => ({
    scenelist: without(scenelist, 'sceneId', sceneId),
  }),
  SCENE_SORT_SUC: (_, { sceneInfo }) => ({ scenelist: sceneInfo }),

  REQ_TIMETASKLIST: (_, { timeTaskList = [] }) => ({ timeTaskList }),
  TIMETASK_DELETE_SUC: ({ timeTaskList }, { iftttId }) => ({
    timeTaskList: without(timeTaskList, 'iftttId', iftttId),
  }),

  REQ_LINKAGETASKLIST: (_, { linkageTaskList = [] }) => ({ linkageTaskList }),
  LINKAGETASK_CREATE_SUC: ({ linkageTaskList }, { taskInfo }) => ({
    linkageTaskList: replaced(linkageTaskList, 'programId', taskInfo, 'append'),
  }),
  LINKAGETASK_UPDATE_SUC: ({ linkageTaskList }, { taskInfo }) => ({
    linkageTaskList: replaced(linkageTaskList, 'programId', taskInfo, 'append'),
  }),
  LINKAGETASK_DELETE_SUC: ({ linkageTaskList }, { programId }) => ({
    linkageTaskList: without(linkageTaskList, 'programId', programId),
  }),
})
