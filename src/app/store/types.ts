import { type MqttData } from '@/platform/bridge'

import { type SvcId } from './svcType'

/** One service (endpoint) of one device. A field is there once something has reported it. */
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
  /** The signal as the bridge has it from the gateway's reports; not every bridge tells it. */
  devRssi?: unknown
  addTime?: string | number
  category?: number
  svcName?: string
  /** The room's id. */
  zone?: string
  /** Ids of the commands that the endpoint takes. */
  cmds?: string[]
  svcIcon?: string
  shortcut?: number
  selfTile?: number
  linkDev?: string
  tileSet?: string
  share?: number | boolean
  /** `attrId<N>` holds a current value, `attrId<N>Range` what it may be. */
  [attribute: `attrId${string}`]: unknown
}

/** By `<devId>_<ep>`. A record that only an attribute push has touched holds nothing else yet. */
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
  /** Who made it. */
  userId?: string
  /** "0" shared with the whole house. */
  personal?: string
  /** When the home proposes it. */
  startRecomm?: string
  endRecomm?: string
  /** -1 none. */
  priority?: number
  /** The proposal that it was made from. */
  recommId?: string
}

export interface TimeTask {
  iftttId: string
  name: string
  icon?: string
  num?: string | number
  state: string
  personal?: string
  /** The first one says when it runs. */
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
  /** 1 to 29 a kind of device, from 1000 one device, from 1 000 000 devices of one's own choice. */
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
  /** "1" online, "0" offline, empty while nothing was reported. */
  gwState: string
  /** The main gateway's address in the home's own network. */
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

/** One service that the design of the house foresees. */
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
  /** "1" once the user has set up a device service from this row. */
  setState: string
}

/** How far the house has been set up from its design; "1" done. */
export interface HouseProcess {
  deviceId: string
  houseId: string
  roomProcess: string
  devProcess: string
  smartProcess: string
}

export interface HouseInvitation {
  houseId?: string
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
  /** Without a `houseId`, nobody has said yet whether the user has a house. */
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

/** The gateway that has been asked for all it holds since the store was emptied, and what it didn't answer. */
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
