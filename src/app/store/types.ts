import { type MqttData } from '@/platform/bridge'

import { type SvcId } from './svcType'

/** One service (endpoint) of a device. Optional fields are missing until they are reported. */
export interface SvcRecord {
  devId: string
  ep: number
  svcId: SvcId
  /** "1" online, "0" offline, "3" initialising. */
  state: string
  devType: string
  featureHash?: string
  attrHash?: string
  devName?: string
  devIcon?: string
  roomAutoLink?: unknown
  devOwner?: string
  rssi?: unknown
  /**
   * Signal strength that the native library takes from the gateway's reports; missing in some
   * builds.
   */
  devRssi?: unknown
  addTime?: string | number
  category?: number
  svcName?: string
  /** The room's id. */
  zone?: string
  /** Ids of the commands that the endpoint supports. */
  cmds?: string[]
  svcIcon?: string
  shortcut?: number
  selfTile?: number
  linkDev?: string
  tileSet?: string
  share?: number | boolean
  /** `attrId<N>` holds the current value, `attrId<N>Range` the allowed ones. */
  [attribute: `attrId${string}`]: unknown
}

/**
 * The device map: `<devId>_<ep>` → record of the endpoint. If only attributes were reported so far,
 * a record has no other fields.
 */
export type SevMap = Record<string, SvcRecord>

export interface RoomInfo {
  zoneId: string
  name: string
  floorId: string
  num: string | number
  masterZone?: string
  isSub?: string | number
  favorites?: string | number
  fnum?: string | number
  icon?: string
}

export interface FloorInfo {
  floorId: string
  name: string
  num: string | number
  icon?: string
}

export interface SceneInfo {
  sceneId: string
  name: string
  icon: string
  num: string | number
  favorites: string
  state?: string
  type?: string | number
  zoneId?: string
  zoneCtrl?: string
  /** Id of the user who created the scene. */
  userId?: string
  /** "0": the scene is shared with the whole house. */
  personal?: string
  /** Start and end of the time of day in which the scene is recommended. */
  startRecomm?: string
  endRecomm?: string
  /** Priority among the recommended scenes; -1: not recommended. */
  priority?: number
  /** Id of the recommendation from which the scene was created. */
  recommId?: string
}

export interface TimeTask {
  iftttId: string
  name: string
  icon?: string
  num?: string | number
  state: string
  personal?: string
  /** The first trigger holds the time at which the task runs. */
  triggers?: { trigger?: object }[]
}

export interface LinkageTask {
  programId: string
  name: string
  icon?: string
  num?: string | number
  state: string
  personal?: string
}

export interface TileRecord {
  /**
   * What the tile shows. 1–29: all devices of one kind; from 1000: a single device; from 1 000 000:
   * a group made by the user.
   */
  tile: number
  hide?: number
  num?: string | number
  svcs: { devId: string; ep: number }[]
  name?: string
}

export interface TileSet {
  zoneId: string
  tiles: TileRecord[]
  cbTiles?: TileRecord[]
  enir?: unknown[]
}

export interface UserInfo {
  /** The account as typed: a phone number or an e-mail address. */
  user: string
  pass?: string
  token: string
  uid: string
  secretKey: string
}

export interface HouseInfo {
  mainGwId: string
  houseId: string
  isAdmin: boolean
  houseName: string
  /** "1" online, "0" offline; empty while no main gateway is known. */
  gwState: string
  /** IP address of the main gateway in the local network. */
  innerIp: string
}

export interface HouseMember {
  uid: string
  username: string
  nickname: string
  avatar?: string
  role: string | number
  houseNickname?: string
}

/** One service of a house template. */
export interface HouseModeRow {
  deviceId: string
  houseName: string
  floorName: string
  roomId: string
  roomName: string
  roomIcon: string
  houseFeatureId: string
  devType: string
  devName: string
  devIcon: string
  endpoint: string | number
  svcId: string
  svcName: string
  svcIcon: string
  /** "1" once the user has set up a device for this service of the template. */
  setState: string
}

/** Progress of setting up a house from its template; "1": the step is done. */
export interface HouseProcess {
  deviceId: string
  houseId: string
  roomProcess: string
  devProcess: string
  smartProcess: string
}

export interface HouseInvitation {
  houseName: string
  grant_username: string
}

export interface UserStore {
  isLoginedIn: boolean
  iosDeviceToken: string
  pushType: string
  userinfo: Partial<UserInfo>
  mqttData: MqttData[]
  isShowSignal: boolean
  terminalId: string
}

export interface DevStore {
  sevmap: SevMap
  roomlist: RoomInfo[]
  floorlist: FloorInfo[]
  scenelist: SceneInfo[]
  timeTaskList: TimeTask[]
  linkageTaskList: LinkageTask[]
  tileInfo: Record<string, TileSet>
}

export interface GwStore {
  /** `houseId` is undefined until the cloud has replied whether the user has a house. */
  houseInfo: Partial<HouseInfo>
  members: HouseMember[]
  houseModeMapList: HouseModeRow[]
  configSvcSet: string[]
  houseInviteList: HouseInvitation[]
  /** "1" disarmed, "2" armed while away, "3" armed at home. */
  gwSecurityStatus: string
}

export type LanguageCode = 'cn' | 'tw' | 'en' | 'id' | 'ko' | 'he' | 'pt' | 'vi' | 'th' | 'ar'

export type HousePart = 'devices' | 'floors' | 'rooms' | 'scenes' | 'timers' | 'routines'

/**
 * Which data of the house are loaded. `gwId` is the gateway that they were loaded from, empty after
 * the store was cleared; `unread` lists the parts that failed to load.
 */
export interface HouseLoad {
  gwId: string
  unread: HousePart[]
}

export interface AppState {
  mqttState: boolean
  read: HouseLoad
  mqttAisle: string
  curLanguage: LanguageCode
  processStatus: HouseProcess
  countryCode: string
  cityName: string
  sunrise: number
  sunset: number
  doorBellAnswerStatus: string
  showLanIcon: boolean
  lcCameraServer: string
  lcCameraTokenData: Record<string, string>
}

export interface RootState {
  userStore: UserStore
  devStore: DevStore
  gwStore: GwStore
  appState: AppState
}
