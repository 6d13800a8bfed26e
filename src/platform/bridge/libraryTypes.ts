/*
 * Operations of the third-party SDKs inside the native library, under their original names. An
 * operation that returns nothing reports its result, if it has one, by an event.
 */

/** Callback that is called once, with an error or a result. */
export type Answered<Result> = (error: unknown, result?: Result) => void

interface Status {
  /** 0: success, unless the comment on the operation says otherwise. */
  status: number
}

/**
 * Video doorbells have a cloud service of their own. Its replies are `equesMessageResponse` events;
 * the comments below name the `method` of each reply.
 */
export interface DoorbellOperations {
  /** Signs in to the doorbell service. Reply: `login`, with the user's id in that service as `uid`. */
  equesSdkLoginWithUserName(mainGwId: string): void
  /** Android only. */
  setEquesParams(token: string, uid: string, bid: string): void
  /** Replies: `bdylist` with all known doorbells, and `onlines` with those that are online. */
  equesGetDeviceList(): void
  /** Reply: `deviceinfo_r700_result`, with the firmware version in `value.rev`. */
  getEquesDeviceInfo(id: string, role: number): void
  /** Reply: `devst`, with `stat` 1 once the doorbell is awake. */
  equesWake_Up(devId: string): void

  /**
   * Returns the picture of a QR code, which the new doorbell has to scan. The doorbell then sends
   * the event `on_addbdy_req`.
   */
  equesCreateQRCodeNewWithWifiSsid(
    ssid: string,
    password: string,
    mainGwId: string,
    size: number,
  ): Promise<{ picBase64: string }>
  /**
   * Accepts the new doorbell whose `on_addbdy_req` event had this `reqid`. Reply:
   * `on_addbdy_result`.
   */
  equesAckAddResponse(reqid: string): void

  /**
   * Reply: `ringlist`. The reply to `equesGetAlarmMessageList` is `almlist`. For both, `start` and
   * `end` are times in ms.
   */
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

  /** Returns the doorbell's `state` if `about` is "basics", and its `settings` if `about` is "pir". */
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

  /** Reply: `update_confirm_r700`, with 0 in `value.val` on success. */
  equesNotifyCE200NDevUpgrade(devId: string, role: number, uid: string): void
  equesNotifyDevUpgrade(devId: string): void
  equesNotifyDevRestore(devId: string): void
  equesDelDeviceWithBid(bid: string): void
}

export interface CameraOperations {
  /**
   * Returns the Wi-Fi networks that the camera finds. The request is sent over the camera's own
   * hotspot.
   */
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
  /**
   * Sends the Wi-Fi credentials to the camera by sound and broadcast, until `LC_StopConfig` is
   * called.
   */
  LC_StartConfig(deviceId: string, ssid: string, password: string, callback: Answered<Status>): void
  LC_StopConfig(): void
  /** Decodes the picture of an alarm to a `data:` URI. */
  lc_decodeAlarmPic(
    deviceId: string,
    picUrl: string,
    accessToken: string,
  ): Promise<{ picBase64: string }>

  /** Returns the text for a QR code with the Wi-Fi credentials, which the camera has to scan. */
  xmaiGetsetWifiScanWithSsid(ssid: string, password: string): Promise<{ infoString: string }>
  /** Calls back once the camera has scanned the QR code and joined the Wi-Fi. */
  xmai_setWifiWithDeviceId(
    deviceId: string,
    ssid: string,
    password: string,
    callback: Answered<Status>,
  ): void
  xmai_stopSetWifi(): void
  xmai_setDevicePasswordWithDeviceId(deviceId: string, password: string): void
  /** Format of `day`: "2025-12-24". */
  xmai_getRecordWithDeviceId(
    deviceId: string,
    day: string,
    callback: Answered<{
      VideoFileArray?: { fileName: string; beginTime: string; endTime: string; type: string }[]
    }>,
  ): void

  /** Encodes the Wi-Fi credentials for a door lock's camera; `seed` comes from the cloud. */
  encodeCameraWifiInfo(
    ssid: string,
    password: string,
    seed: string,
    callback: Answered<string>,
  ): void
}

export interface ApplianceBrand {
  /** Both ids go back to the platform as they came. */
  brand_id: string | number
  cid: string | number
  name: string
}

export interface ApplianceProduct {
  id: string
  name: string
  img_url: string
  product_uuid: string
  /** Method by which the product is connected to the Wi-Fi. */
  config_type: number
  product_models?: string[]
}

type DescriptionSteps = { h5_url: string }[]

/**
 * Household appliances are connected through a separate platform, where the user has to sign in as
 * well.
 */
export interface ApplianceOperations {
  jd_showAuthorizeView(): Promise<{
    tokenInfo?: { accessToken: string; expiresIn: number | string; [field: string]: unknown }
  }>
  jd_registerAccessToken(accessToken: string): void
  /**
   * Returns the brands for a kind of appliance, such as "AC". If there are only few products of
   * this kind, returns the products instead.
   */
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
    cid: string | number,
    brandId: string | number,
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
  /**
   * `status` 1: done; 0: the appliance in `info` must still be activated with
   * `jd_activateAndBindDevice`; other values: failed.
   */
  jd_configNetworkStart(
    productUuid: string,
    ssid: string,
    password: string,
    configType: number,
    reserved: '',
    callback: Answered<Status & { info?: Record<string, unknown> }>,
  ): void
  /** `status` 1: done; -1: failed; 2: the appliance belongs to another user. */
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

/**
 * Operations for infrared remotes; the SDK contains the codes of many remote controls. `tid` is the
 * type of appliance that a remote controls.
 */
export interface InfraredOperations {
  /**
   * Selects the infrared blaster to which a remote is added; `did` is the id of the blaster in the
   * SDK.
   */
  importYaokanDeviceDid(did: string, devId: string): void
  /**
   * Connects an infrared blaster to the Wi-Fi. `mode` is how the blaster gets the credentials. 1:
   * over its own hotspot; 2: by broadcast.
   */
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
  /**
   * `group` 0 returns the codes for air conditioners. For televisions, -1 returns the groups of
   * codes, and the id of a group returns its codes.
   */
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

/** Searches the local network and joins a Wi-Fi. */
export interface SearchOperations {
  /**
   * Emits `dev_scanLanDevCallback` for each gateway in the local network. The same gateway may be
   * reported more than once.
   */
  dev_scanLanDeviceList(): void
  /** `status` is "succes" if the phone has joined the network, otherwise "fail" or "error". */
  autoConnectWifi(ssid: string, password: string, callback: Answered<{ status: string }>): void
}

/** Requests to the simulated cameras, for builds without the vendors' players. */
export interface PlayerOperations {
  /** Returns the camera's current picture as SVG, or a `code` that tells why there is no picture. */
  player_picture(
    cameraId: string,
    look: {
      isSharp: boolean
      /** Time (ms) at which the live view was opened. */
      opened: number
    },
  ): Promise<{ code: number; picture?: string }>
  /**
   * Frame of a recording at the position `seconds`; `length` is the length of the recording in
   * seconds.
   */
  player_film(
    cameraId: string,
    film: { recordId?: string; beginTime: string },
    seconds: number,
  ): Promise<{ code: number; picture?: string; length?: number }>
  /** Starts (`isStart`) or stops turning the camera. `direction`: 0 up, 1 down, 2 right, 3 left. */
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
