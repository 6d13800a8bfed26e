import { type AttrReport, type MqttData } from '@/platform/bridge'

import { type Report } from './reports'
import type {
  FloorInfo,
  HouseInfo,
  HouseInvitation,
  HouseMember,
  HouseLoad,
  HouseModeRow,
  HouseProcess,
  LanguageCode,
  LinkageTask,
  RoomInfo,
  RootState,
  SceneInfo,
  SevMap,
  TileSet,
  TimeTask,
  UserInfo,
} from './types'

/** Action types whose value differs from the name of the constant. */
export const CONFIG_SVC_UPDATE_SUC = 'CONFIG_NUM_UPDATE_SUC'
export const APP_DOORBELL_ANSWER = 'DOORBELL_ANSWER_STATUS'

type Nothing = Record<never, never>

/**
 * Payload of each action. Don't rename the types: the native library returns actions with these
 * names.
 */
export interface Payloads {
  LOGIN_IN: { params: UserInfo }
  /** `remembered` prefills the next sign-in form. */
  LOGIN_OUT: { remembered?: Pick<Partial<UserInfo>, 'user' | 'pass'> }
  LOGIN_ERROR: Nothing
  LOGIN_UPDATE: { iosDeviceToken: { apnsToken: string; pushType: string } }
  SAVE_MQTT_INFO: { mqttData: MqttData[] }
  APP_UPDATE_SHOWSIGNAL: { isShowSignal: boolean }
  UPDATE_TERMINALID: { terminalId: string }

  REQ_DEVLIST: { sevlist: SevMap }
  REQ_SERVICEATTRS: { request_updatesvcAttributes: SevMap }
  REQ_HOME_ROOM_DELETE: { deldeHome_romList: { roomList: RoomInfo[]; sevMap: SevMap } }
  REQ_ROOMLIST: { roomlist?: RoomInfo[] }
  SAVE_TILE_INFO: { info: Record<string, TileSet> }
  CLEAR_TILE_INFO: Nothing
  REQ_FLOORLIST: { floorlist?: FloorInfo[] }
  FLOOR_CREATE_SUC: { floorInfo: FloorInfo }
  FLOOR_UPDATE_SUC: { floorInfo: FloorInfo }
  FLOOR_DELETE_SUC: { floorId: string }
  REQ_SCENELIST: { sceneList?: SceneInfo[] }
  SCENE_CREATE_SUC: { sceneInfo: SceneInfo }
  SCENE_UPDATE_SUC: { sceneInfo: SceneInfo }
  SCENE_DELETE_SUC: { sceneId: string }
  SCENE_SORT_SUC: { sceneInfo: SceneInfo[] }
  REQ_TIMETASKLIST: { timeTaskList?: TimeTask[] }
  TIMETASK_CREATE_SUC: { taskInfo: TimeTask }
  TIMETASK_UPDATE_SUC: { taskInfo: TimeTask }
  TIMETASK_DELETE_SUC: { iftttId: string }
  REQ_LINKAGETASKLIST: { linkageTaskList?: LinkageTask[] }
  LINKAGETASK_CREATE_SUC: { taskInfo: LinkageTask }
  LINKAGETASK_UPDATE_SUC: { taskInfo: LinkageTask }
  LINKAGETASK_DELETE_SUC: { programId: string }
  REQ_DEVDELETE: { devDelete: unknown }
  REQ_DEVONLINE: Nothing

  REQ_GWCHANGE: { houseInfo: Partial<HouseInfo> }
  REQ_GWONLINESTATE: { houseInfo: Partial<HouseInfo> }
  GW_ONLINE_STATUS_CHANGE: { state: string }
  HOUSE_MEMBER_LIST: { members: HouseMember[] }
  REQ_HOUSEMODE_SUC: { houseModeSvcMapList: HouseModeRow[] }
  HOUSEMODE_UPDATE_SUC: { houseModeSvcMapList: HouseModeRow[] }
  [CONFIG_SVC_UPDATE_SUC]: { configSvcSet: string[] }
  HOUSE_INVITE_LIST: { houseInviteList: HouseInvitation[] }
  GW_SECURITY_STATUS: { securityStatus: string }

  APP_MQTT_STATE_CHANGE: { isCon: boolean }
  HOUSE_READ: { read: HouseLoad }
  APP_MQTT_AISLE_CHANGE: { connType: string }
  APP_CUR_LANGUAGE_GET: { lan: LanguageCode }
  HOUSEMODE_USE_STATUS_UPDATE_SUC: { use_houseMode_status: HouseProcess }
  HOUSE_UPDATE_LOCATION: { locationInfo: { countryCode: string; cityName: string } }
  HOUSE_SOME_TIME_INFO: { times: { sunrise: number; sunset: number } }
  [APP_DOORBELL_ANSWER]: { doorBellAnswerStatus: string }
  SHOW_LAN_ICON: { isShow: boolean }
  LC_CAMERA_SERVER_CHANGE: { lcCameraServer: string }
  LC_CAMERA_TOKENDATA_CHANGE: { lcCameraTokenData: Record<string, string> }

  REPORTATTRS: { data: Report }
  REQ_CHANGEROOM: { data: AttrReport }
  CANCEL_PRE_LOAD_SAGA_TASKS: { task?: number }
}

export type ActionType = keyof Payloads
export type ActionOf<T extends ActionType> = { type: T } & Payloads[T]
export type Action = { [T in ActionType]: ActionOf<T> }[ActionType]

/** Thunk: reads the store and dispatches actions; may be asynchronous. */
export type Command<Result = void> = (
  dispatch: (action: Action) => unknown,
  getState: () => RootState,
) => Result
