import { answered, HttpClient, showCloudError, type CloudReply } from '@/app/cloud'
import { heard } from '@/app/gateway/heard'
import { currentGateway } from '@/app/gateway/requests'
import { sevKey, store, untilFound, type RootState } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { sendCommands } from '@/device/commands'
import { TovikSDKManager } from '@/platform/bridge'

import { asked, type Flow, type Wifi } from '../flow'
import { type Waiting } from '../waiting'

export interface LockCamera {
  /** The lock's, whose third endpoint the camera always is. */
  devId: string
  devType: string
  deviceName?: string
}

const CAMERA = 3
const svcId = SvcType.svcLockCamera

/** What the lock reports of its camera. */
const [ID, BOUND, IN_NETWORK] = ['1', '2', '9']

const tell = ({ devId }: LockCamera, cmdId: string, cmdValue = '') =>
  void sendCommands(devId, CAMERA, [{ svcId, cmdId, cmdValue }])

/** The lock is told first how much follows: some read a number, others the code of one character. */
const framed = (devType: string, encoded: string) =>
  (devType === 'Bc' ? encoded.length : String.fromCharCode(encoded.length)) + encoded

/** What the cloud says, or nothing once it has told why it refuses. */
async function said<Data>(reply: Promise<CloudReply<Data>>, waiting: Waiting) {
  const { resultCode, data } = (await waiting.until(answered(reply))) ?? { resultCode: 0 }
  if (resultCode !== 0) showCloudError(resultCode)
  return data
}

/** How far the cloud knows lock and camera as a pair; from 2 on it gives no seed for them. */
const relationOf = (lock: LockCamera, cameraId: string, waiting: Waiting) =>
  said(
    HttpClient.post<{ boundRelation?: number }>('/iot/v7/user/lock/camera/bound/verify', {
      deviceId: currentGateway(),
      deviceType: lock.devType,
      targetDeviceId: lock.devId,
      compoundDeviceId: cameraId,
    }),
    waiting,
  )

const seedFor = (lock: LockCamera, cameraId: string, waiting: Waiting) =>
  said(
    HttpClient.get<{ seed?: string }>('/iot/v7/user/lock/camera/seed', {
      deviceId: currentGateway(),
      deviceType: lock.devType,
      targetDeviceId: cameraId,
    }),
    waiting,
  )

async function tellNetwork(lock: LockCamera & Wifi, seed: string, waiting: Waiting) {
  const encoded = await asked<string>(waiting, (callback) =>
    TovikSDKManager.encodeCameraWifiInfo(lock.wifiName, lock.wifiPwd, seed, callback),
  )
  if (encoded) tell(lock, '2', framed(lock.devType, encoded))
}

/** The camera of a door lock, which is brought into the Wi-Fi by way of its lock. */
export const lockCameras: Flow<LockCamera & Wifi> = {
  word: 'device_lock_wait',
  limit: 60_000,
  async handOver(lock, waiting) {
    const { devId } = lock
    /** Only then does a bound camera mean that it has taken its new network. */
    let isKnownPair = false

    async function meet(cameraId: string) {
      const { boundRelation } = (await relationOf(lock, cameraId, waiting)) ?? {}
      isKnownPair ||= boundRelation === 2
      if (boundRelation === 2) return tellNetwork(lock, '', waiting)
      if (boundRelation !== 0 && boundRelation !== 1) return
      const { seed } = (await seedFor(lock, cameraId, waiting)) ?? {}
      if (seed) await tellNetwork(lock, seed, waiting)
    }

    const { word, stop } = heard('svc_attrsChangeCallback', (report) => {
      if (report.devId !== devId) return undefined
      for (const { attrId, attrValue, ...item } of report.attrsInfo) {
        if (item.svcId !== svcId) continue
        const value = String(attrValue)
        if (attrId === ID) void meet(value)
        if (attrId === BOUND && isKnownPair && value === '1') return true
        if (attrId === IN_NETWORK && ['0', '1'].includes(value)) return value === '1'
      }
      return undefined
    })
    waiting.atEnd(stop)

    // A disconnect may drop that report, but the store has it once the house is reloaded.
    const isInNetwork = ({ devStore }: RootState) =>
      String(devStore.sevmap[sevKey(devId, CAMERA)]?.[`attrId${IN_NETWORK}`]) === '1' || undefined
    const left = new AbortController()
    waiting.atEnd(() => left.abort())
    const wasInNetwork = isInNetwork(store.getState())
    const reloaded = wasInNetwork ? word : untilFound(isInNetwork, lockCameras.limit, left.signal)

    tell(lock, '1')
    return (await waiting.until(Promise.race([word, reloaded]))) ? { devId } : undefined
  },
  failure: 'Device_CameraAddFailView',
  failureParams: ({ devId, devType, deviceName }) => ({ devId, devType, deviceName }),
}
