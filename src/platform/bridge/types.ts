/** What the maker's native library takes and delivers; every device and gateway talks through it. */

import { type LibraryOperations } from './libraryTypes'

export type * from './libraryTypes'

/** One command to a service of a device, or to the gateway's house service ("103" on endpoint 1). */
export interface SvcCmd {
  endpoint: number
  svcId: string
  cmdId: string
  cmdValue?: unknown
}

export interface SvcCmdAnswer {
  svcId: string
  cmdId: string
  /** 0 done, 1 accepted with the result to follow, negative refused with a gateway code. */
  status: number
  content?: unknown
}

/** An answer whose `devId` is not the one asked carries a gateway failure code in its place. */
export interface SvcCmdsReply {
  devId: string
  info: SvcCmdAnswer[]
}

export interface FeatureRef {
  endpoint: number
  featureId: string
  attrId: string
}

export interface FeatureAttr extends FeatureRef {
  attrValue?: unknown
  status?: number
}

export interface FeatureReply {
  devId: string
  info: FeatureAttr[]
}

export interface AttrRef {
  endpoint: number
  svcId: string
  attrId: string
}

export interface AttrItem extends AttrRef {
  attrValue?: unknown
  status?: number
}

export interface AttrReport {
  devId: string
  attrsInfo: AttrItem[]
}

export interface AttrReply {
  devId: string
  info: AttrItem[]
}

/** Endpoint number to service type; empty when the device has left. */
export interface OnlineReport {
  devId: string
  type: string
  isOnline: number
  appdo?: string | number
  services: Record<string, string>
}

export interface MqttData {
  accessToken: string
  uuid: string
  accessKeySecret: string
  mqttUser: { user: string; pwd: string }
  isWifi: boolean
  mqttUri: {
    masterDomain: string
    masterPort: string | number
    protocol: string
    clientId: string
    slaveDomain: string
    slavePort: string | number
  }
  innerIp: string
}

/** A message of the cloud or of a push; which fields are filled depends on its code. */
export interface MessageRecord {
  messageId?: string
  messageType: number | string
  messageCode: string
  name?: string
  deviceId?: string
  epNum?: number | string
  serviceId?: string
  smartId?: string
  operator?: string
  floorName?: string
  roomName?: string
  subRoomName?: string
  time?: number
  extData?: string | Record<string, unknown>
}

export type LinkType = 'LAN' | 'WAN'
export type LinkState = 'CONNECTED' | 'CONNFAILED' | 'DISCONNECT' | 'CONNERROR'

export interface BridgeEvents {
  gw_connectStatusUpdate: { connType: LinkType; connState: LinkState }
  svc_attrsChangeCallback: AttrReport
  dev_featureChangeCallback: { devId: string; featInfos: FeatureAttr[] }
  dev_onlineChangeCallback: OnlineReport
  dev_deleteCallback: { devId: string; type: string }
  gw_onlineStatus: { gwId: string; state: number | string }
  user_accountLogout: { terminalId: string }
  user_newJoinReqToAdmin: { reqId: string; houseName: string; nickname: string }
  user_joinHouseSuccess: { houseId: string; houseName: string }
  user_newInviteJoinHouse: { houseId: string; houseName: string; inviter: string }
  user_houseDeleted: { houseId: string; houseName: string; nickname: string }
  user_removedFromHouse: { houseId: string; houseName: string }
  user_newUserJoined: { houseName: string; nickname: string }
  gw_msgCallback: { msglist: MessageRecord[] }
  gw_msgApnsCallback: { msglist: MessageRecord }
  cameraVideoCall: { result: string }
  register_ios_apnsToken: { apnsToken: string; pushType: string }
  /** A gateway in the phone's network; `bind` 0: it is free, `protocol` 3: it is of the old generation. */
  dev_scanLanDevCallback: {
    device: {
      devId: string
      host: string
      devType: string
      devName: string
      bind: number
      protocol: number
    }
  }
  /** What the service of the video doorbells says, see `DoorbellOperations`. */
  equesMessageResponse: { result: { method: string; [field: string]: unknown } }
  /** The user has added, changed or removed a voice shortcut. */
  reloadSiriData: unknown
}

export type BridgeEventName = keyof BridgeEvents

/** `code` 0 means that the link is up (or down, where that was asked). */
export type LinkCallback = (error: unknown, code?: number) => void

/** The action that stores the effect of a gateway report. */
export interface SevMapUpdate {
  type: string
  pramskey: string
  pramsValue: unknown
}

export interface BridgeOperations extends GatewayOperations, VoiceOperations, LibraryOperations {
  dev_svcCmdsRequest(devId: string, cmds: SvcCmd[]): Promise<SvcCmdsReply>
  dev_featureRequest(devId: string, items: FeatureRef[]): Promise<FeatureReply>
  dev_updateFeaturesRequest(devId: string, items: FeatureAttr[]): Promise<FeatureReply>
  dev_readAttributesRequest(devId: string, items: AttrRef[]): Promise<AttrReply>
  svc_updateSevMap(state: unknown, report: unknown): Promise<SevMapUpdate>

  gw_initMQTT(gwId: string, mqttData: MqttData[], callback: LinkCallback): void
  gw_loginLan(
    uid: string,
    innerIp: string,
    gwId: string,
    reserved: '',
    callback: LinkCallback,
  ): void
  gw_disconnectMQTT(gwId: string, callback: LinkCallback): void
  /** Carries everything to another house of the user from now on. */
  gw_toggleHouse(gwId: string, callback: LinkCallback): void

  /** Makes the LC camera library ready with the token of any camera; it serves one cloud at a time. */
  lc_SDKinit(accessToken: string, isChina: boolean): void
  saveUserToken(token: string): void
  /** Removes the files that the app can load anew; the user stays signed in. */
  cleanCache(): void
  appIsLoaded(): void
  agree_privacy_agreement(): void
  reject_3_times(): void
  phone_makePhoneVibration(): void
  /** The phone's own ringtone. */
  useTelphoneRing(isOn: boolean): void
  /** Opens the phone's Wi-Fi settings. */
  changeSystemWifi(): void
  /** To be told each time the permission for the location is there. */
  checkFloatWindowOpen(): void
  getNotchScreen(callback: (hasNotch: boolean, screenHeight: number) => void): void
}

/** `status` 0 when the task was saved, else the gateway's refusal. */
export interface TaskReply {
  status?: number
  taskId?: string
}

/** Triggers and actuators come back as they were saved. */
export interface TaskRecord {
  taskId: string
  taskType: number
  triggersInfo: { type: number; groupId: number; trigger: object }[]
  actuatorsInfo: { type: number; actuator: object }[]
}

/** What the native library offers besides, for those who change the house itself. */
export interface GatewayOperations {
  gw_createTask(
    taskType: number,
    triggers: TaskRecord['triggersInfo'],
    actuators: TaskRecord['actuatorsInfo'],
  ): Promise<TaskReply>
  gw_updateTask(
    taskId: string,
    reserved: '',
    taskType: number,
    triggers: TaskRecord['triggersInfo'],
    actuators: TaskRecord['actuatorsInfo'],
  ): Promise<TaskReply>
  gw_queryTask(taskId: string): Promise<TaskRecord>
  dev_writeAttributesRequest(devId: string, items: AttrItem[]): Promise<AttrReply>
  dev_deleteDeviceRequest(devId: string, callback: LinkCallback): void
  /** Puts a gateway of the same network under the main one of a house. */
  gw_addSubGw(
    gwId: string,
    host: string,
    reserved: '',
    devType: string,
    devName: string,
    mainGwId: string,
    mainHost: string,
    callback: LinkCallback,
  ): void
}

/** A phrase by which the phone's voice assistant runs a scene. */
export interface VoiceShortcut {
  voiceId: string
  voiceName: string
  sceneName: string
  sceneId: string
  sceneIcon: string
}

/** The pages to add and edit are the phone's own; `reloadSiriData` tells when they changed something. */
export interface VoiceOperations {
  getUserAddShortcutToSiri(reserved: ''): Promise<{ shortCuts: VoiceShortcut[] }>
  openAddVoiceVC(sceneName: string, sceneId: string, sceneIcon: string): void
  openEditVoiceVC(voiceId: string): void
}
