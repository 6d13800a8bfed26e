/*
 * The libraries of other makers that the native library holds, each under the names of its own.
 * Where an operation gives nothing back, whatever comes of it is told by an event.
 */

/** Called once. */
export type Answered<Result> = (error: unknown, result?: Result) => void

interface Status {
  /** 0 when it went well, unless the operation says otherwise. */
  status: number
}

/** Video doorbells have a service of their own, which answers by `equesMessageResponse`. */
export interface DoorbellOperations {
  /** `login`, with the `uid` of the user there. */
  equesSdkLoginWithUserName(mainGwId: string): void
  /** Android only. */
  setEquesParams(token: string, uid: string, bid: string): void
  /** `bdylist`: the doorbells that are known, and `onlines`, those that can be reached. */
  equesGetDeviceList(): void
  /** `deviceinfo_r700_result`, with the software as `value.rev`. */
  getEquesDeviceInfo(id: string, role: number): void
  /** `devst`, with `stat` 1 as soon as it is awake. */
  equesWake_Up(devId: string): void

  /** The picture of a code that a new doorbell reads; what follows is `on_addbdy_req`. */
  equesCreateQRCodeNewWithWifiSsid(
    ssid: string,
    password: string,
    mainGwId: string,
    size: number,
  ): Promise<{ picBase64: string }>
  /** `on_addbdy_result`. */
  equesAckAddResponse(reqid: string): void

  /** `ringlist` and `almlist`; the times are in ms. */
  equesGetRingRecordList(id: string, start: string, end: string, count: number): void
  equesGetAlarmMessageList(id: string, start: string, end: string, count: number): void
  equesDelRingRecordWithBid(id: string): void
  equesDelAlarmMessageWithBid(id: string): void
  equesGetThumbUrl(
    bid: string,
    pvid: string,
    time?: string,
    type?: number,
  ): Promise<{ imgUrl: string }>
  equesGetRingPictureUrl(bid: string, fid: string): Promise<{ imgUrl: string }>
  equesGetAlarmfileUrl(
    bid: string,
    fid: string,
    time: string,
    type: number,
  ): Promise<{ imgUrl?: string; videoUrl?: string }>

  /** `about` is "basics" for the state, "pir" for the settings. */
  equesGetEquesCE200NPirUrl(
    bid: string,
    about: string,
  ): Promise<{
    type?: string
    EquesCE200NData: {
      code: number
      state?: { sw_version: string; [field: string]: unknown }
      settings?: Record<string, string>
    }
  }>
  equesSetEquesCE200NPir(
    bid: string,
    changes: Record<string, string>,
  ): Promise<{ EquesCE200NPIRData: { code: number } }>
  setScreenTimeout(devId: string, seconds: number): void
  setDoorRingTone(devId: string, tone: number): void
  setBellVol(devId: string, volume: number): void
  equesSetPirEnable(bid: string, isOn: number): void
  setBellLight(bid: string, isOn: number): void
  setAutoAlarmTime(bid: string, seconds: number): void
  setAlarmSensitivity(bid: string, sensitivity: number): void
  setAlarmMode(bid: string, mode: number): void
  setStayWarningTone(bid: string, tone: number): void
  setStayWarningToneVol(bid: string, volume: number): void
  setStayWarningTime(bid: string, seconds: number): void

  /** `update_confirm_r700`, with 0 as `value.val` when it went well. */
  equesNotifyCE200NDevUpgrade(devId: string, role: number, uid: string): void
  equesNotifyDevUpgrade(devId: string): void
  equesNotifyDevRestore(devId: string): void
  equesDelDeviceWithBid(bid: string): void
}

export interface CameraOperations {
  /** The networks that a camera sees, asked over its own. */
  lc_softAp_getWifiDeviceId(
    deviceId: string,
    callback: Answered<{ wifiList?: { name: string; linkQuality: number | string }[] }>,
  ): void
  lc_softAp_setWifi(
    ssid: string,
    password: string,
    deviceId: string,
    devicePassword: string,
    callback: Answered<Status>,
  ): void
  /** Tells the camera its network by sound and radio, until it is stopped. */
  LC_StartConfig(deviceId: string, ssid: string, password: string, callback: Answered<Status>): void
  LC_StopConfig(): void
  /** The picture of an alarm as a data address. */
  lc_decodeAlarmPic(
    deviceId: string,
    picUrl: string,
    accessToken: string,
  ): Promise<{ picBase64: string }>

  /** The text of the code that a camera reads. */
  xmaiGetsetWifiScanWithSsid(ssid: string, password: string): Promise<{ infoString: string }>
  /** Answers when the camera has read the code and is in the network. */
  xmai_setWifiWithDeviceId(
    deviceId: string,
    ssid: string,
    password: string,
    callback: Answered<Status>,
  ): void
  xmai_stopSetWifi(): void
  xmai_setDevicePasswordWithDeviceId(deviceId: string, password: string): void
  /** `day` as in "2025-12-24". */
  xmai_getRecordWithDeviceId(
    deviceId: string,
    day: string,
    callback: Answered<{
      VideoFileArray?: { fileName: string; beginTime: string; endTime: string; type: string }[]
    }>,
  ): void

  /** For the camera of a door lock, with the seed that the cloud gives. */
  encodeCameraWifiInfo(
    ssid: string,
    password: string,
    seed: string,
    callback: Answered<string>,
  ): void
}

export interface ApplianceBrand {
  brand_id: string
  cid: string
  name: string
}

export interface ApplianceProduct {
  id: string
  name: string
  img_url: string
  product_uuid: string
  /** How it is brought into the network. */
  config_type: number
  product_models?: string[]
}

type DescriptionSteps = { h5_url: string }[]

/** Household appliances belong to a platform of their own, where the user signs in. */
export interface ApplianceOperations {
  jd_showAuthorizeView(): Promise<{
    tokenInfo?: { accessToken: string; expiresIn: number | string; [field: string]: unknown }
  }>
  jd_registerAccessToken(accessToken: string): void
  /** By kind, as in "AC"; small kinds have their products at once. */
  jd_getBrandList(
    kind: string,
    callback: Answered<
      Status &
        (
          | { type: 'brand'; brandlist: ApplianceBrand[] }
          | { type: 'product'; productlist: ApplianceProduct[] }
        )
    >,
  ): void
  jd_getProductInfoList(
    cid: string,
    brandId: string,
    callback: Answered<Status & { productlist: ApplianceProduct[] }>,
  ): void
  jd_getProductDesc(
    productUuid: string,
    callback: Answered<
      Status & {
        info: {
          desc_version: number | string
          content?: string
          onkeyconfig?: DescriptionSteps
          softap?: DescriptionSteps
        }
      }
    >,
  ): void
  /** `status` 1: done; 0: `info` is still to be activated; anything else is a failure. */
  jd_configNetworkStart(
    productUuid: string,
    ssid: string,
    password: string,
    configType: number,
    reserved: '',
    callback: Answered<Status & { info?: Record<string, unknown> }>,
  ): void
  /** `status` 1: done; -1: failed; 2: somebody else has it. */
  jd_activateAndBindDevice(
    info: Record<string, unknown>,
    callback: Answered<Status & { info?: Record<string, unknown> }>,
  ): void
  jd_configNetworkStop(configType: number): void
}

interface RemoteDetail {
  rcCmdAll?: { value: string }[]
  rc_command?: { attributes: Record<string, { speed: unknown[]; temperature: unknown[] }> }
}

type MatchAirConditioner = (
  devId: string,
  mode: string,
  temperature: number | string,
  speed: number | string,
  upDown: number,
  leftRight: number,
  rid: string,
  did: string,
) => void

/** Codes of remotes for infrared; `tid` is the kind of what is controlled. */
export interface InfraredOperations {
  /** Names the blaster that is going to get a remote, by its id in the library. */
  importYaokanDeviceDid(did: string, devId: string): void
  /** `mode` 1: over its own network, 2: by radio. */
  yaokan_setWifiWithSsid(
    ssid: string,
    password: string,
    reserved: 1,
    mode: 1 | 2,
  ): Promise<{ info: { macAddress: string; did: string } }>
  yaokan_getBrandList(
    devId: string,
    tid: number,
    did: string,
  ): Promise<{ info?: { bid: string | number; name: string }[] }>
  /** `group` 0 for air conditioners; -1 for the groups of televisions, then one of these. */
  yaokan_getRemoteCodeLibraryList(
    devId: string,
    tid: number,
    bid: number,
    group: number | string,
  ): Promise<{ info?: { rid: string | number; gid?: string | number }[] }>
  yaokan_getACRemoteDetails(
    devId: string,
    tid: number,
    rid: string | number,
    did: string,
  ): Promise<{ remoteDetail?: RemoteDetail }>
  yaokan_getRemoteDetails(
    devId: string,
    tid: number,
    rid: string | number,
    did: string,
    bid: number,
    gid: number | string,
    isSaved: boolean,
  ): Promise<{ remoteDetail?: RemoteDetail }>
  yaokan_matchACRemoteControl: MatchAirConditioner
  yaokan_matchACRemoteControlUD: MatchAirConditioner
  yaokan_matchACRemoteControlLR: MatchAirConditioner
  yaokan_matchACRemoteControlPower(
    devId: string,
    power: 'on' | 'off',
    rid: string,
    did: string,
  ): void
  yaokan_matchRemoteControlCmd(
    devId: string,
    rid: string,
    tid: number,
    key: string,
    did: string,
  ): void

  smartConfig_initApSsid(
    ssid: string,
    bssid: string,
    password: string,
    callback: Answered<{ result: 'error' | { isCancelled: number; isSuc: number; bssid: string } }>,
  ): void
}

/** What is found around the phone. */
export interface SearchOperations {
  /** `dev_scanLanDevCallback` for each gateway in the phone's network, some more than once. */
  dev_scanLanDeviceList(): void
  /** `status` "succes" when the phone is in that network, "fail" or "error" when it isn't. */
  autoConnectWifi(ssid: string, password: string, callback: Answered<{ status: string }>): void
}

/** What a build without the makers' players asks the simulated cameras for. */
export interface PlayerOperations {
  /** What the camera sees now, as a drawing, or the code of why there is none. */
  player_picture(
    cameraId: string,
    look: {
      isSharp: boolean
      /** When the phone began to look, in ms. */
      opened: number
    },
  ): Promise<{ code: number; picture?: string }>
  /** What a recording of it shows after so many seconds of the `length` that it has. */
  player_film(
    cameraId: string,
    film: { recordId?: string; beginTime: string },
    seconds: number,
  ): Promise<{ code: number; picture?: string; length?: number }>
  /** Turns it up, down, right or left (0 to 3) from `isStart` until it is called without. */
  player_turn(cameraId: string, isStart: boolean, direction: number): void
}

export interface LibraryOperations
  extends
    DoorbellOperations,
    CameraOperations,
    ApplianceOperations,
    InfraredOperations,
    PlayerOperations,
    SearchOperations {}
