import { TovikSDKManager } from '@/platform/bridge'

import { asked, type Flow, type Wifi } from '../flow'

export interface GardenCamera {
  deviceId: string
  devType: string
  deviceName: string
}

/** The camera reads its network from a code, and says when it is there. */
export const codeForCamera: Flow<GardenCamera & Wifi> = {
  word: 'xm_scan_tips',
  limit: 180_000,
  code: async ({ wifiName, wifiPwd }) =>
    (await TovikSDKManager.xmaiGetsetWifiScanWithSsid(wifiName, wifiPwd)).infoString,
  async handOver({ deviceId, devType, deviceName, wifiName, wifiPwd }, waiting) {
    const answer = await asked<{ status: number }>(waiting, (callback) =>
      TovikSDKManager.xmai_setWifiWithDeviceId(deviceId, wifiName, wifiPwd, callback),
    )
    if (answer?.status !== 0) return undefined
    return { open: 'XMai_Camera_ConfigWifi', params: { deviceId, devType, deviceName } }
  },
  stop: () => TovikSDKManager.xmai_stopSetWifi(),
  failure: 'Ai_CameraAddFail',
}

/** So long it needs to start anew in its network. */
const START = 20_000

export const gardenCameras: Flow<GardenCamera> = {
  word: 'device_set_wifi',
  limit: 180_000,
  async handOver({ deviceId, devType }, waiting) {
    await waiting.pause(START)
    // The house looks at these cameras without a password.
    TovikSDKManager.xmai_setDevicePasswordWithDeviceId(deviceId, '')
    return { bind: { deviceId, deviceType: devType, devicePassword: '' } }
  },
  failure: 'Ai_CameraAddFail',
  tellsRefusal: true,
}
