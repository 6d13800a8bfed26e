import { TovikSDKManager } from '@/platform/bridge'

import { isCameraOnline, type Camera } from '../../cameras'
import { asked, type Flow, type Wifi } from '../flow'
import { type Waiting } from '../waiting'

export interface NewCamera extends Camera, Partial<Wifi> {
  devicePwd: string
  /** Told its network over its own hotspot. */
  isSoftAp?: boolean
  /** Has its network already. */
  readySetWifi?: boolean
}

/** So long a camera needs to try the network that it was told. */
const TRIAL = 10_000
const TRIES = 10
const BETWEEN_TRIES = 6000

/** It hears its network by sound and radio; a cable is named by no network at all. */
const isToldByRadio = ({ isSoftAp, deviceType }: NewCamera) => !isSoftAp && deviceType !== 'KX62'

async function tellNetwork(camera: NewCamera, waiting: Waiting): Promise<boolean> {
  const { deviceId, devicePwd, wifiName = '', wifiPwd = '' } = camera
  if (camera.isSoftAp) await waiting.pause(1000)
  else if (!isToldByRadio(camera)) return true
  const answer = await asked<{ status: number }>(waiting, (callback) =>
    camera.isSoftAp
      ? TovikSDKManager.lc_softAp_setWifi(wifiName, wifiPwd, deviceId, devicePwd, callback)
      : TovikSDKManager.LC_StartConfig(deviceId, wifiName, wifiPwd, callback),
  )
  if (answer?.status !== 0) return false
  await waiting.pause(TRIAL)
  return true
}

/** The cloud is the first to hear from a camera that has found its network. */
async function comesOnline(deviceId: string, waiting: Waiting): Promise<boolean> {
  await waiting.pause(1000)
  for (let left = TRIES; left; left--) {
    const pause = waiting.pause(BETWEEN_TRIES)
    if (await Promise.race([waiting.until(isCameraOnline(deviceId)), pause])) return true
    await pause
  }
  return false
}

export const cameras: Flow<NewCamera> = {
  word: 'ai_camera_network_5',
  limit: 180_000,
  async handOver(camera, waiting) {
    const { deviceId, deviceType, devicePwd, readySetWifi } = camera
    if (readySetWifi) await waiting.pause(3000)
    else if (!(await tellNetwork(camera, waiting)) || !(await comesOnline(deviceId, waiting)))
      return undefined
    return { bind: { deviceId, deviceType, devicePassword: devicePwd } }
  },
  stop({ deviceType }) {
    if (deviceType.startsWith('KX')) TovikSDKManager.LC_StopConfig()
  },
  failure: 'Ai_CameraAddFail',
  tellsRefusal: true,
}
