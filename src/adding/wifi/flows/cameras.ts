import { TovikSDKManager } from '@/platform/bridge'

import { isCameraOnline, type Camera } from '../../cameras'
import { callWithRetry, type Flow, type Wifi } from '../flow'
import { type CancelScope } from '../cancelScope'

export interface NewCamera extends Camera, Partial<Wifi> {
  devicePwd: string
  /** Set if the phone sends the Wi-Fi name and password over the camera's own hotspot. */
  isSoftAp?: boolean
  /** Set if the camera is already connected to the network, so that the Wi-Fi setup is skipped. */
  readySetWifi?: boolean
}

/** Time that a camera needs to connect to its new Wi-Fi (ms). */
const CONNECT_TIME = 10_000
const TRIES = 10
const BETWEEN_TRIES = 6000

/**
 * Whether the phone sends the Wi-Fi name and password to the camera by sound and broadcast. Cameras
 * with `isSoftAp` receive them over their hotspot instead. Without `isSoftAp`, a KX62 is connected
 * by cable and needs no Wi-Fi.
 */
const getsWifiByRadio = ({ isSoftAp, deviceType }: NewCamera) => !isSoftAp && deviceType !== 'KX62'

async function sendWifi(camera: NewCamera, scope: CancelScope): Promise<boolean> {
  const { deviceId, devicePwd, wifiName = '', wifiPwd = '' } = camera
  if (camera.isSoftAp) await scope.sleep(1000)
  else if (!getsWifiByRadio(camera)) return true
  const answer = await callWithRetry<{ status: number }>(scope, (callback) =>
    camera.isSoftAp
      ? TovikSDKManager.lc_softAp_setWifi(wifiName, wifiPwd, deviceId, devicePwd, callback)
      : TovikSDKManager.LC_StartConfig(deviceId, wifiName, wifiPwd, callback),
  )
  if (answer?.status !== 0) return false
  await scope.sleep(CONNECT_TIME)
  return true
}

/**
 * Polls the cloud until the camera is online, which shows that the camera has connected to the
 * network. Resolves to false if it is still offline after all attempts.
 */
async function comesOnline(deviceId: string, scope: CancelScope): Promise<boolean> {
  let confirm = () => {}
  const isOnline = new Promise<true>((resolve) => (confirm = () => resolve(true)))
  await scope.sleep(1000)
  for (let left = TRIES; left; left--) {
    // Don't wait for the reply: a slow one still counts after the next attempts have started.
    void scope.guard(isCameraOnline(deviceId)).then((isThere) => isThere && confirm())
    if (await Promise.race([isOnline, scope.sleep(BETWEEN_TRIES)])) return true
  }
  return false
}

export const cameras: Flow<NewCamera> = {
  waitingText: 'ai_camera_network_5',
  limit: 180_000,
  async provision(camera, scope) {
    const { deviceId, deviceType, devicePwd, readySetWifi } = camera
    if (readySetWifi) await scope.sleep(3000)
    else if (!(await sendWifi(camera, scope)) || !(await comesOnline(deviceId, scope)))
      return undefined
    return { bind: { deviceId, deviceType, devicePassword: devicePwd } }
  },
  stop({ deviceType }) {
    if (deviceType.startsWith('KX')) TovikSDKManager.LC_StopConfig()
  },
  failure: 'Ai_CameraAddFail',
  showsErrorCode: true,
}
