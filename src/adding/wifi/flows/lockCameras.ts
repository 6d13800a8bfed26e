import { tryRequest, HttpClient, showCloudError, type CloudReply } from '@/app/cloud'
import { waitForEvent } from '@/app/gateway/waitForEvent'
import { currentGatewayId } from '@/app/gateway/requests'
import { sevKey, store, waitForState, type RootState } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { sendCommands } from '@/device/commands'
import { TovikSDKManager } from '@/platform/bridge'

import { callWithRetry, type Flow, type Wifi } from '../flow'
import { type CancelScope } from '../cancelScope'

export interface LockCamera {
  /** Id of the lock, whose third endpoint is always the camera. */
  devId: string
  devType: string
  deviceName?: string
}

const CAMERA = 3
const svcId = SvcType.svcLockCamera

/**
 * Ids of the attributes that the lock reports about its camera: the camera's id, whether the camera
 * is bound, and whether it is connected to the Wi-Fi.
 */
const [ID, BOUND, IN_NETWORK] = ['1', '2', '9']

const sendToLock = ({ devId }: LockCamera, cmdId: string, cmdValue = '') =>
  void sendCommands(devId, CAMERA, [{ svcId, cmdId, cmdValue }])

/**
 * Adds the length in front of the encoded data. Locks of type Bc get the length as a decimal
 * number, all others as one character whose character code is the length.
 */
const withLength = (devType: string, encoded: string) =>
  (devType === 'Bc' ? encoded.length : String.fromCharCode(encoded.length)) + encoded

/**
 * Returns the data of a reply from the cloud. If the reply has an error code, a toast shows the
 * error.
 */
async function requestWithToast<Data>(reply: Promise<CloudReply<Data>>, scope: CancelScope) {
  const { resultCode, data } = (await scope.guard(tryRequest(reply))) ?? { resultCode: 0 }
  if (resultCode !== 0) showCloudError(resultCode)
  return data
}

/**
 * Asks the cloud whether the lock and the camera are already paired (`boundRelation` is 2). If they
 * aren't, the Wi-Fi name and password have to be encoded with a seed from the cloud, which
 * `seedFor` requests.
 */
const relationOf = (lock: LockCamera, cameraId: string, scope: CancelScope) =>
  requestWithToast(
    HttpClient.post<{ boundRelation?: number | string }>('/iot/v7/user/lock/camera/bound/verify', {
      deviceId: currentGatewayId(),
      deviceType: lock.devType,
      targetDeviceId: lock.devId,
      compoundDeviceId: cameraId,
    }),
    scope,
  )

const seedFor = (lock: LockCamera, cameraId: string, scope: CancelScope) =>
  requestWithToast(
    HttpClient.get<{ seed?: string }>('/iot/v7/user/lock/camera/seed', {
      deviceId: currentGatewayId(),
      deviceType: lock.devType,
      targetDeviceId: cameraId,
    }),
    scope,
  )

async function sendWifi(lock: LockCamera & Wifi, seed: string, scope: CancelScope) {
  const encoded = await callWithRetry<string>(scope, (callback) =>
    TovikSDKManager.encodeCameraWifiInfo(lock.wifiName, lock.wifiPwd, seed, callback),
  )
  if (encoded) sendToLock(lock, '2', withLength(lock.devType, encoded))
}

/**
 * Connects the camera of a door lock to the Wi-Fi by sending commands to the lock. First the lock
 * reports the id of its camera, and the cloud checks whether lock and camera are paired. Then the
 * lock receives the encoded Wi-Fi name and password, and reports whether the camera has connected.
 */
export const lockCameras: Flow<LockCamera & Wifi> = {
  waitingText: 'device_lock_wait',
  limit: 60_000,
  async provision(lock, scope) {
    const { devId } = lock
    /**
     * Whether the lock and the camera were already paired. If so, a report that the camera is bound
     * also confirms that the new Wi-Fi works.
     */
    let isKnownPair = false

    async function onCameraId(cameraId: string) {
      const relation = await relationOf(lock, cameraId, scope)
      const boundRelation = Number(relation?.boundRelation)
      isKnownPair ||= boundRelation === 2
      if (boundRelation === 2) return sendWifi(lock, '', scope)
      if (boundRelation !== 0 && boundRelation !== 1) return
      const { seed } = (await seedFor(lock, cameraId, scope)) ?? {}
      if (seed) await sendWifi(lock, seed, scope)
    }

    const { result, stop } = waitForEvent('svc_attrsChangeCallback', (report) => {
      if (report.devId !== devId) return undefined
      for (const { attrId, attrValue, ...item } of report.attrsInfo) {
        if (item.svcId !== svcId) continue
        const value = String(attrValue)
        if (attrId === ID) void onCameraId(value)
        if (attrId === BOUND && isKnownPair && value === '1') return true
        if (attrId === IN_NETWORK && ['0', '1'].includes(value)) return value === '1'
      }
      return undefined
    })
    scope.onCancel(stop)

    // Fallback: the lock's report may be lost during a disconnect. After the reconnect the house is
    // reloaded, and the store then contains the new value.
    const isInNetwork = ({ devStore }: RootState) =>
      String(devStore.sevmap[sevKey(devId, CAMERA)]?.[`attrId${IN_NETWORK}`]) === '1' || undefined
    const controller = new AbortController()
    scope.onCancel(() => controller.abort())
    const wasInNetwork = isInNetwork(store.getState())
    const reloaded = wasInNetwork
      ? result
      : waitForState(isInNetwork, lockCameras.limit, controller.signal)

    sendToLock(lock, '1')
    return (await scope.guard(Promise.race([result, reloaded]))) ? { devId } : undefined
  },
  failure: 'Device_CameraAddFailView',
  failureParams: ({ devId, devType, deviceName }) => ({ devId, devType, deviceName }),
}
