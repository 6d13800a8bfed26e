/*
 * Simulates the SDK operations of cameras against the shared world and the caller's gateway.
 * Arguments arrive as an untyped array, so each handler turns the ones it uses into text. The
 * Wi-Fi operations hand the device id and credentials to `setUp`. Most report success at once, but
 * `xmai_setWifiWithDeviceId` answers after a delay, and `world.readingCodes` holds the running
 * attempt of each user so that `stop` can cancel it.
 */
import { randomUUID } from 'node:crypto'
import { type CameraOperations } from '../../../src/platform/bridge/types'
import { refused } from '../../gateway/codes'
import { encodeNetwork } from '../../lockWifi'
import { heardNetworks } from '../../networks'
import { recordingsBetween } from '../../recordings'
import { Refusal } from '../../refusal'
import { readPicture } from '../../pages'
import { asText } from '../../values'
import { after, type CallContext, type Library } from './library'
import { setUp } from './wifi'

const done = { status: 0 }
const failed = { status: -1 }

/**
 * Seconds until a camera has read the QR code and joined the Wi-Fi, and seconds until it gives up
 * if the password is wrong.
 */
const [timeToJoin, timeToGiveUp] = [6, 60]

/**
 * Cancels by forgetting the attempt. The timer still runs, but `end` then finds no matching entry,
 * so the promise of the cancelled call stays unsettled.
 */
const stop = (_: unknown[], { world, uid }: CallContext) => void world.readingCodes.delete(uid)

export const cameras: Library<CameraOperations> = {
  lc_softAp_getWifiDeviceId: () => after(1, () => ({ wifiList: heardNetworks })),
  /** Always reports success. Only the cloud knows whether the camera has joined the Wi-Fi. */
  lc_softAp_setWifi: ([ssid, password, deviceId], { world }) => {
    setUp(world, asText(deviceId), asText(ssid), asText(password))
    return done
  },
  LC_StartConfig: ([deviceId, ssid, password], { world }) => {
    // Without an SSID, the camera is connected by cable.
    if (asText(ssid)) setUp(world, asText(deviceId), asText(ssid), asText(password))
    else world.settingUp.set(asText(deviceId), Date.now())
    return done
  },
  LC_StopConfig: () => undefined,

  lc_decodeAlarmPic: async ([, name]) => {
    const file = await readPicture(`alarm/${asText(name)}`)
    if (!file) throw new Error('The picture is gone.')
    return { picBase64: `data:image/png;base64,${file.toString('base64')}` }
  },

  xmaiGetsetWifiScanWithSsid: () => ({ infoString: `camera:${randomUUID()}` }),
  xmai_setWifiWithDeviceId: ([deviceId, ssid, password], { world, uid }) => {
    const isIn = setUp(world, asText(deviceId), asText(ssid), asText(password))
    // An empty object serves as the identity of this attempt. If the same user starts again, the
    // new object replaces it, and the timer of the first attempt no longer resolves anything.
    const run = {}
    world.readingCodes.set(uid, run)
    return new Promise((resolve) => {
      const end = () => world.readingCodes.get(uid) === run && resolve(isIn ? done : failed)
      void after(isIn ? timeToJoin : timeToGiveUp, end)
    })
  },
  xmai_stopSetWifi: stop,
  xmai_getRecordWithDeviceId: ([deviceId, day], { gateway }) => {
    const camera = gateway?.devices.get(asText(deviceId))
    const service = camera?.services.get(1)
    // A caller without a house, an unknown device and an offline camera all get the same refusal.
    if (!gateway || !service || !camera?.online) throw new Refusal(refused.unknownDevice)
    // Covers one whole day: for the day 2025-03-01, from 2025-03-01 00:00:00 to 2025-03-01
    // 23:59:59.
    const files = recordingsBetween(
      gateway,
      service,
      `${asText(day)} 00:00:00`,
      `${asText(day)} 23:59:59`,
    )
    return {
      VideoFileArray: files.map(({ id, beginTime, endTime, isAlarm }) => ({
        fileName: `${id}.h264`,
        beginTime,
        endTime,
        type: isAlarm ? 'Event' : 'Timing',
      })),
    }
  },
  xmai_setDevicePasswordWithDeviceId: () => undefined,

  encodeCameraWifiInfo: ([ssid, password]) => encodeNetwork(asText(ssid), asText(password)),
}
