import { network } from '@/platform/network'
import { TovikSDKManager } from '@/platform/bridge'

import { callWithRetry, withRetry, type Flow, type Wifi } from '../flow'

export interface NewBlaster {
  devType: string
  deviceName: string
}

/** Set-up mode: send the Wi-Fi name and password over the device's own hotspot. */
const BY_HOTSPOT = 1

const shared = {
  waitingText: 'device_yk_hite5',
  limit: 60_000,
  waitsForOnlineReport: true,
  failure: 'Yaokan_Infrared_AddFail',
  failureParams: ({ devType }: NewBlaster) => ({ devType }),
  showsErrorCode: true,
} as const

/** Infrared blasters that use the remote control codes of another maker's library. */
export const blasters: Flow<NewBlaster & Wifi> = {
  ...shared,
  async provision({ devType, wifiName, wifiPwd }, scope) {
    const answer = await withRetry(scope, () =>
      TovikSDKManager.yaokan_setWifiWithSsid(wifiName, wifiPwd, 1, BY_HOTSPOT),
    )
    if (!answer) return undefined
    const { info } = answer
    return { bind: { deviceId: info.macAddress, deviceType: devType, sn: info.did } }
  },
}

/**
 * Infrared blasters whose remote control codes are in the cloud. The phone broadcasts the Wi-Fi
 * name and password to them.
 */
export const repeaters: Flow<NewBlaster & Wifi> = {
  ...shared,
  hasNoOnlineLimit: true,
  async provision({ devType, wifiName, wifiPwd }, scope) {
    // The library needs the BSSID of the access point to which the phone is connected, also if the
    // user has typed the name of another Wi-Fi: the device receives the credentials from there.
    const { bssid = '' } = await scope.guard(network.freshState())
    const answer = await callWithRetry<{ result: 'error' | Joined }>(scope, (callback) =>
      TovikSDKManager.smartConfig_initApSsid(wifiName, bssid, wifiPwd, callback),
    )
    const joined = answer?.result
    if (!joined || joined === 'error' || joined.isCancelled !== 0 || joined.isSuc !== 1)
      return undefined
    return { bind: { deviceId: joined.bssid.toUpperCase(), deviceType: devType } }
  },
}

interface Joined {
  isCancelled: number
  isSuc: number
  bssid: string
}
