/*
 * Gathers what the app can send to the store about floors, scenes, timers, linkage tasks and
 * tiles. The creators for finished changes return plain actions, those for gateway reports hand
 * their input to `reportReceived`, and those for lists return a function that starts the request.
 * The scene reorder is the only one that computes its payload, by merging the gateway's reply into
 * the scenes it is given.
 */
import { type FeatureReply, type OnlineReport } from '@/platform/bridge'

import { requestHouseList, requestRooms, requestTiles } from '../gateway/houseLists'
import type {
  Action,
  Command,
  FloorInfo,
  LinkageTask,
  RoomInfo,
  SceneInfo,
  TileSet,
  TimeTask,
} from '../store'
import { reportReceived, request_updatesvcAttributes } from '../store/reportActions'

/** Updates the sort order (`num`) of the scenes from the gateway's reply to a reorder command. */
function scene_sort_suc(info: { content?: unknown }[], scenes: SceneInfo[]): Action {
  // Only the first entry of the reply is read. If it or its content is missing, the list is empty
  // and the scenes keep their numbers.
  const order = (info[0]?.content ?? []) as Pick<SceneInfo, 'sceneId' | 'num'>[]
  // Ids become strings on both sides, so that 7 in the reply matches "7" in a scene. If an id
  // occurs twice, the last entry wins.
  const places = new Map(order.map(({ sceneId, num }) => [String(sceneId), num]))
  // Copies the scenes in their present array order; only `num` changes. With a=1 and b=2, a reply
  // of b=0 gives a=1 and b=0, as `??` keeps a zero.
  const sceneInfo = scenes.map((scene) => ({
    ...scene,
    num: places.get(String(scene.sceneId)) ?? scene.num,
  }))
  return { type: 'SCENE_SORT_SUC', sceneInfo }
}

/**
 * The request starts when the returned function is called, not when the creator is; that call
 * returns the request's promise.
 */
type Loading = Command<Promise<unknown>>

export const devActions = {
  clear_tile_info: (): Action => ({ type: 'CLEAR_TILE_INFO' }),
  save_tile_info: (info: Record<string, TileSet>): Action => ({ type: 'SAVE_TILE_INFO', info }),

  floor_create_suc: (floorInfo: FloorInfo): Action => ({ type: 'FLOOR_CREATE_SUC', floorInfo }),
  floor_update_suc: (floorInfo: FloorInfo): Action => ({ type: 'FLOOR_UPDATE_SUC', floorInfo }),
  floor_delete_suc: (floorId: string): Action => ({ type: 'FLOOR_DELETE_SUC', floorId }),

  scene_create_suc: (sceneInfo: SceneInfo): Action => ({ type: 'SCENE_CREATE_SUC', sceneInfo }),
  scene_update_suc: (sceneInfo: SceneInfo): Action => ({ type: 'SCENE_UPDATE_SUC', sceneInfo }),
  scene_delete_suc: (sceneId: string): Action => ({ type: 'SCENE_DELETE_SUC', sceneId }),
  scene_sort_suc,

  time_task_create_suc: (taskInfo: TimeTask): Action => ({ type: 'TIMETASK_CREATE_SUC', taskInfo }),
  time_task_update_suc: (taskInfo: TimeTask): Action => ({ type: 'TIMETASK_UPDATE_SUC', taskInfo }),
  time_task_delete_suc: (iftttId: string): Action => ({ type: 'TIMETASK_DELETE_SUC', iftttId }),

  linkage_task_create_suc: (taskInfo: LinkageTask): Action => ({
    type: 'LINKAGETASK_CREATE_SUC',
    taskInfo,
  }),
  linkage_task_update_suc: (taskInfo: LinkageTask): Action => ({
    type: 'LINKAGETASK_UPDATE_SUC',
    taskInfo,
  }),
  linkage_task_delete_suc: (programId: string): Action => ({
    type: 'LINKAGETASK_DELETE_SUC',
    programId,
  }),

  // The `action` string tells `reportReceived` which kind of input it has been given, so it must
  // match the field beside it.
  request_devOnline: (res: OnlineReport) => reportReceived({ action: 'devOnlineUpdate', res }),
  request_devlist: (gwID: string) => reportReceived({ action: 'request_devlist', gwID }),
  request_updatesvcroom: (res: FeatureReply) => reportReceived({ action: 'updateFeature', res }),
  request_updatesvcAttributes,

  request_roomlist:
    (gwId: string): Loading =>
    () =>
      requestRooms(gwId),
  request_floorlist:
    (gwId: string): Loading =>
    () =>
      requestHouseList('floors', gwId),
  request_scenelist:
    (gwId: string): Loading =>
    () =>
      requestHouseList('scenes', gwId),
  request_timeTaskList:
    (gwId: string): Loading =>
    () =>
      requestHouseList('timers', gwId),
  request_linkageTaskList:
    (gwId: string): Loading =>
    () =>
      requestHouseList('routines', gwId),
  request_tileInfo:
    (rooms: RoomInfo[], gwId: string): Loading =>
    () =>
      requestTiles(rooms, gwId),
}
