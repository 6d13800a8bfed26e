import { TovikSDKManager } from '@/platform/bridge'

import { callWithRetry, type Flow, type Wifi } from '../flow'

export interface XmaiCamera {
  deviceId: string
  devType: string
  deviceName: string
}

/**
 * First of two steps: the camera reads its Wi-Fi from a QR code and reports once it is connected.
 * The second step is `xmaiCameras`.
 */
export const codeForCamera: Flow<XmaiCamera & Wifi> = {
  waitingText: 'xm_scan_tips',
  limit: 180_000,
  code: async ({ wifiName, wifiPwd }) =>
    (await TovikSDKManager.xmaiGetsetWifiScanWithSsid(wifiName, wifiPwd)).infoString,
  async provision({ deviceId, devType, deviceName, wifiName, wifiPwd }, scope) {
    const answer = await callWithRetry<{ status: number }>(scope, (callback) =>
      TovikSDKManager.xmai_setWifiWithDeviceId(deviceId, wifiName, wifiPwd, callback),
    )
    if (answer?.status !== 0) return undefined
    return { open: 'XMai_Camera_ConfigWifi', params: { deviceId, devType, deviceName } }
  },
  stop: () => TovikSDKManager.xmai_stopSetWifi(),
  failure: 'Ai_CameraAddFail',
}

/** Time the camera takes to restart in its new network (ms). */
const RESTART_TIME = 20_000

export const xmaiCameras: Flow<XmaiCamera> = {
  waitingText: 'device_set_wifi',
  limit: 180_000,
  async provision({ deviceId, devType }, scope) {
    await scope.sleep(RESTART_TIME)
    // Remove the camera's password, as its live picture is opened without one.
    TovikSDKManager.xmai_setDevicePasswordWithDeviceId(deviceId, '')
    return { bind: { deviceId, deviceType: devType, devicePassword: '' } }
  },
  failure: 'Ai_CameraAddFail',
  showsErrorCode: true,
}
