/** Interface of the vendor's native library, through which the app talks to all devices and gateways. */

import { type LibraryOperations } from './libraryTypes'

export type * from './libraryTypes'

/** Command to a service of a device, or to the gateway's own service ("103" on endpoint 1). */
export interface SvcCmd {
  endpoint: number
  svcId: string
  cmdId: string
  cmdValue?: unknown
}

export interface SvcCmdAnswer {
  svcId: string
  cmdId: string
  /** 0: done; 1: accepted, the result follows; negative: rejected, with the gateway's error code. */
  status: number
  content?: unknown
}

/** If the gateway rejects the request, `devId` holds an error code in place of the device's id. */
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

/** `services` maps endpoint numbers to service types; it is empty if the device was removed. */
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

/** A message from the cloud or a push notification. Which fields are set depends on `messageCode`. */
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
  /** A gateway found in the local network. `bind` 0: not in use yet; `protocol` 3: old generation. */
  dev_scanLanDevCallback: {
    device: {
      devId: string
      host: string
      devType: string
      devName: string
      bind: number
      protocol?: number
    }
  }
  /** Replies and events of the video doorbells' service, see `DoorbellOperations`. */
  equesMessageResponse: { result: { method: string; [field: string]: unknown } }
  /** The user has added, changed or removed a voice shortcut. */
  reloadSiriData: unknown
}

export type BridgeEventName = keyof BridgeEvents

/**
 * `code` 0: success. For operations that connect or disconnect a link, this means that the link is
 * now connected or disconnected.
 */
export type LinkCallback = (error: unknown, code?: number) => void

/**
 * Store action for a gateway report: `type` is the action's type, `pramskey` the name of its
 * payload field, and `pramsValue` the payload.
 */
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
  /** Switches the cloud link to another of the user's houses. */
  gw_toggleHouse(gwId: string, callback: LinkCallback): void

  /**
   * Initialises the LC camera SDK with the token of any camera. The SDK supports one region at a
   * time.
   */
  lc_SDKinit(accessToken: string, isChina: boolean): void
  saveUserToken(token: string): void
  /** Deletes cached files; the user stays signed in. */
  cleanCache(): void
  appIsLoaded(): void
  agree_privacy_agreement(): void
  reject_3_times(): void
  phone_makePhoneVibration(): void
  /** Starts or stops the phone's own ringtone. */
  useTelphoneRing(isOn: boolean): void
  /** Opens the phone's Wi-Fi settings. */
  changeSystemWifi(): void
  /** Must be called whenever the location permission has been granted. */
  checkFloatWindowOpen(): void
  getNotchScreen(callback: (hasNotch: boolean, screenHeight: number) => void): void
}

/** `status` 0: the task is saved; otherwise the gateway's error code. */
export interface TaskReply {
  status?: number
  taskId?: string
}

/** A stored task. Triggers and actuators are returned exactly as they were saved. */
export interface TaskRecord {
  taskId: string
  taskType: number
  triggersInfo: { type: number; groupId: number; trigger: object }[]
  actuatorsInfo: { type: number; actuator: object }[]
}

/** Operations that change the house itself: its tasks, devices and gateways. */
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
  /** Adds a gateway from the local network to a house, as a child of the house's main gateway. */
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

/**
 * Voice shortcuts. The user adds and edits them on pages of the phone's operating system;
 * `reloadSiriData` reports changes.
 */
export interface VoiceOperations {
  getUserAddShortcutToSiri(reserved: ''): Promise<{ shortCuts: VoiceShortcut[] }>
  openAddVoiceVC(sceneName: string, sceneId: string, sceneIcon: string): void
  openEditVoiceVC(voiceId: string): void
}
