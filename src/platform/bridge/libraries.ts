import { log } from '../log'

import { type Answered, type LibraryOperations } from './libraryTypes'

/**
 * How each operation returns its result: not at all, by a promise, or by the callback in its last
 * argument.
 */
const answers: Record<keyof LibraryOperations, 'none' | 'promise' | 'callback'> = {
  equesSdkLoginWithUserName: 'none',
  setEquesParams: 'none',
  equesGetDeviceList: 'none',
  getEquesDeviceInfo: 'none',
  equesWake_Up: 'none',
  equesCreateQRCodeNewWithWifiSsid: 'promise',
  equesAckAddResponse: 'none',
  equesGetRingRecordList: 'none',
  equesGetAlarmMessageList: 'none',
  equesDelRingRecordWithBid: 'none',
  equesDelAlarmMessageWithBid: 'none',
  equesGetThumbUrl: 'promise',
  equesGetRingPictureUrl: 'promise',
  equesGetAlarmfileUrl: 'promise',
  equesGetEquesCE200NPirUrl: 'promise',
  equesSetEquesCE200NPir: 'promise',
  setScreenTimeout: 'none',
  setDoorRingTone: 'none',
  setBellVol: 'none',
  equesSetPirEnable: 'none',
  setBellLight: 'none',
  setAutoAlarmTime: 'none',
  setAlarmSensitivity: 'none',
  setAlarmMode: 'none',
  setStayWarningTone: 'none',
  setStayWarningToneVol: 'none',
  setStayWarningTime: 'none',
  equesNotifyCE200NDevUpgrade: 'none',
  equesNotifyDevUpgrade: 'none',
  equesNotifyDevRestore: 'none',
  equesDelDeviceWithBid: 'none',

  lc_softAp_getWifiDeviceId: 'callback',
  lc_softAp_setWifi: 'callback',
  LC_StartConfig: 'callback',
  LC_StopConfig: 'none',
  lc_decodeAlarmPic: 'promise',
  xmaiGetsetWifiScanWithSsid: 'promise',
  xmai_setWifiWithDeviceId: 'callback',
  xmai_stopSetWifi: 'none',
  xmai_setDevicePasswordWithDeviceId: 'none',
  xmai_getRecordWithDeviceId: 'callback',
  encodeCameraWifiInfo: 'callback',

  jd_showAuthorizeView: 'promise',
  jd_registerAccessToken: 'none',
  jd_getBrandList: 'callback',
  jd_getProductInfoList: 'callback',
  jd_getProductDesc: 'callback',
  jd_configNetworkStart: 'callback',
  jd_activateAndBindDevice: 'callback',
  jd_configNetworkStop: 'none',

  importYaokanDeviceDid: 'none',
  yaokan_setWifiWithSsid: 'promise',
  yaokan_getBrandList: 'promise',
  yaokan_getRemoteCodeLibraryList: 'promise',
  yaokan_getACRemoteDetails: 'promise',
  yaokan_getRemoteDetails: 'promise',
  yaokan_matchACRemoteControl: 'none',
  yaokan_matchACRemoteControlUD: 'none',
  yaokan_matchACRemoteControlLR: 'none',
  yaokan_matchACRemoteControlPower: 'none',
  yaokan_matchRemoteControlCmd: 'none',
  smartConfig_initApSsid: 'callback',

  player_picture: 'promise',
  player_film: 'promise',
  player_turn: 'none',

  dev_scanLanDeviceList: 'none',
  autoConnectWifi: 'callback',
}

/**
 * Proxies for the operations of the third-party SDKs, for builds without these SDKs. Each call is
 * sent to the simulated home as `[name, ...args]`.
 */
export function createLibraries(ask: (call: unknown[]) => Promise<unknown>): LibraryOperations {
  const forms = {
    none:
      (name: string) =>
      (...args: unknown[]) =>
        void ask([name, ...args]).catch((error) => log.warn(`${name}: ${error}`)),
    promise:
      (name: string) =>
      (...args: unknown[]) =>
        ask([name, ...args]),
    callback:
      (name: string) =>
      (...args: unknown[]) => {
        const callback = args.pop() as Answered<unknown>
        ask([name, ...args]).then((result) => callback(null, result), callback)
      },
  }
  const operations = Object.entries(answers).map(([name, form]) => [name, forms[form](name)])
  return Object.fromEntries(operations) as LibraryOperations
}
