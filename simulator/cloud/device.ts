import { SvcType } from '../../src/app/store/svcType'
import { type Device } from '../gateway/device'
import { type Gateway } from '../gateway/gateway'
import { Refusal } from '../refusal'
import { recordingsBetween } from '../recordings'
import { asText } from '../values'
import { languageOf, type Call, type Routes } from './call'
import { code } from './codes'
import { bindable, boxedModel, planOf } from './models'
import { filesOf } from './cameraEvents'

/** Finds a device in the user's houses. */
export function deviceOf(call: Call, field = 'deviceId'): { gateway: Gateway; device: Device } {
  for (const { gwId } of call.world.houses.of(call.account.uid)) {
    const gateway = call.world.gateways.get(gwId)
    const device = gateway?.devices.get(call.text(field))
    if (gateway && device) return { gateway, device }
  }
  throw new Refusal(code.deviceUnknown)
}

const channel = { channelId: '0' }

/**
 * Token for the camera vendor's cloud. It isn't checked, and only has to be different for each
 * camera.
 */
const cameraToken = (call: Call, purpose: string, devId: string) =>
  `${purpose}-${call.world.secrets.cameraKey(devId)}`

function cameraAccess(call: Call) {
  const { device } = deviceOf(call, 'devId')
  return {
    softVersion: device.facts.firmware,
    extData: {
      token: cameraToken(call, 'access', device.devId),
      playToken: cameraToken(call, 'play', device.devId),
      channnels: [channel],
    },
  }
}

const timeZones = (
  [
    ['1', 1, '柏林', 'Berlin'],
    ['2', 0, '伦敦', 'London'],
    ['3', 8, '北京', 'Beijing'],
    ['4', -5, '纽约', 'New York'],
    ['5', 1, '罗马', 'Rome'],
    ['6', 5.5, '新德里', 'New Delhi'],
    ['7', -3.5, '圣约翰斯', 'St. John’s'],
    ['8', 9, '首尔', 'Seoul'],
    ['9', -8, '洛杉矶', 'Los Angeles'],
    ['10', -3, '圣保罗', 'São Paulo'],
    ['11', 2, '开罗', 'Cairo'],
    ['12', 3, '利雅得', 'Riyadh'],
    ['13', 7, '曼谷', 'Bangkok'],
    ['14', 10, '悉尼', 'Sydney'],
    ['15', -10, '檀香山', 'Honolulu'],
  ] as const
).map(([id, timeZone, cityName, cityNameEn]) => ({
  id,
  timeZone: String(timeZone),
  cityName,
  cityNameEn,
}))

function timeZoneOf(call: Call) {
  const { device } = deviceOf(call)
  const { timeZoneId = '1', ...summer } = call.world.cameraZones.get(device.devId) ?? {}
  return { ...timeZones.find(({ id }) => id === timeZoneId), ...summer }
}

const mostRecordings = 30

/**
 * Recordings of a camera within a period, newest first. The period is given in the house's local
 * time.
 */
function recordings(call: Call) {
  const { gateway, device } = deviceOf(call)
  const camera = device.services.get(1)
  const [from, to, wanted] = [call.text('beginTime'), call.text('endTime'), call.text('type')]
  const found = camera ? recordingsBetween(gateway, camera, from, to) : []
  const records = found.map(({ id, beginTime, endTime, isAlarm }) => ({
    recordId: id,
    beginTime,
    endTime,
    type: isAlarm ? 'Event' : 'Timing',
    channelID: channel.channelId,
  }))
  return {
    records: records
      .filter(({ type }) => wanted !== 'Event' || type === wanted)
      .reverse()
      .slice(0, mostRecordings),
  }
}

/** Alarms of a camera; their pictures are encrypted for the vendor's SDK. */
function alarms(call: Call) {
  const { device } = deviceOf(call, 'devId')
  const [from, to, count] = ['startTime', 'endTime', 'pageSize'].map((name) =>
    Number(call.text(name)),
  )
  const cursor = call.text('nextAlarmId')
  const latest = cursor === '-1' ? to : Math.min(Number(cursor) - 1, to ?? Infinity)
  const page = call.world.cameraEvents.between(device.devId, from ?? 0, latest ?? Infinity)
  const shown = page.slice(0, count)
  return {
    recordList: shown.map((cameraEvent) => ({
      time: String(Math.floor(cameraEvent.time / 1000)),
      picurlArray: filesOf(cameraEvent, 'garden').large,
    })),
    nextAlarmId: String(shown.at(-1)?.time ?? -1),
  }
}

/** Device type → id of the attribute that holds the vendor's own device number. */
const numberAttribute: Partial<Record<string, string>> = { YK01: '8', ykmy: '3' }

/** Verification code on the label of some cameras: it proves that the user has the camera. */
const safetyCode = 'L2A7F3C9'
const withSafetyCode = /^(KX6|DHEM)/

/**
 * Binds a device to a house. Only for devices that are connected through the cloud. Such a device
 * can belong to one house only, so it is removed from all others.
 */
function bindDevice(call: Call) {
  const { world, account, text } = call
  const house = world.houses.forMember(text('houseId'), account.uid)
  const gateway = world.gateways.get(house.gwId)
  const [devId, devType, sn] = [text('deviceId'), text('deviceType'), text('sn')]
  if (!gateway || !devId) throw new Refusal(code.badRequest)
  const model = bindable(devType)
  if (!model) throw new Refusal(code.deviceUnknown)
  if (withSafetyCode.test(devType) && text('devicePassword') !== safetyCode)
    throw new Refusal(code.wrongPassword)
  const others = [...world.gateways.values()].filter(({ devices }) => devices.has(devId))
  if (others.some(({ devices }) => devices.get(devId)?.facts.devType !== devType))
    throw new Refusal(code.notAllowed)
  for (const other of others) other.removeDevice(devId, account.nick)
  const attribute = numberAttribute[devType]
  const values = attribute && sn ? { [attribute]: sn } : undefined
  gateway.join({ ...planOf(model, languageOf(call)), values }, devId)
}

const timeToConnect = 10_000

/**
 * A new device is online some seconds after it received its Wi-Fi credentials. For a device with a
 * cable, the time starts with the first status request, as the cloud can't know when it was plugged
 * in.
 */
function isConnected({ world, text }: Call): boolean {
  const id = text('deviceId')
  const model = boxedModel(id)
  if (!model) throw new Refusal(code.deviceUnknown)
  // An intercom is always connected: it was wired at installation.
  if (model.devType === 'DHEM01') return true
  if (wifiWays[model.devType] === '' && !world.settingUp.has(id))
    world.settingUp.set(id, Date.now())
  return Date.now() - (world.settingUp.get(id) ?? Infinity) >= timeToConnect
}

/**
 * Whether a camera is bound in its vendor's own app. The ids of such cameras have a V after the
 * type.
 */
const isWithMaker = (deviceId: string) => /^KX6\dV/.test(deviceId)

/**
 * Camera type → how the camera receives its Wi-Fi credentials. An empty text means that it is
 * connected by cable.
 */
const wifiWays: Partial<Record<string, string>> = { KX61: 'SoundWave', KX62: '' }

const settled: Routes = {
  'GET /iot/v7/device/status/batch': () => undefined,
  'POST /iot/v7/device/status/sync': () => undefined,
}

/** State of the memory card → status code in the cloud's reply. All other states count as ready. */
const cardStates: Partial<Record<string, string>> = { missing: '0', broken: '2', wiped: '3' }

export const deviceRoutes: Routes = {
  ...settled,
  'GET /iot/v7/user/:uid/devices/:devId': cameraAccess,
  'GET /iot/v7/device/camera/token': (call) => ({
    playToken: cameraToken(call, 'play', deviceOf(call).device.devId),
  }),
  'GET /iot/v7/device/:uid/status': (call) => {
    const id = call.text('deviceId')
    // No membership check: every user who has the camera's code may query its status, even if the
    // camera belongs to another house. The user may be connecting the camera to another Wi-Fi.
    const owner = call.world.ownerOf(id)
    const isOnline = owner?.devices.get(id)?.online || isConnected(call)
    return { status: isOnline ? '1' : '0' }
  },
  'GET /iot/v7/device/:uid/simple-info': (call) => {
    const { world, account } = call
    const id = call.text('deviceId')
    const owner = world.ownerOf(id)
    const mayWatch = !owner || world.mayUse(account.uid, owner.gwId)
    return {
      devices: {
        deviceType: owner?.devices.get(id)?.facts.devType ?? boxedModel(id)?.devType ?? 'KX63',
        location: '2',
        token: mayWatch ? cameraToken(call, 'access', id) : '',
      },
    }
  },
  'POST /iot/v7/user/:uid/house-devices-verify': (call) => {
    const id = call.text('deviceId')
    const owner = call.world.ownerOf(id)
    const house = owner && call.world.houses.byGateway(owner.gwId)
    const isOwn = house?.houseId === call.text('houseId')
    const elsewhere = isWithMaker(id) ? 3 : 0
    return { boundRelation: house ? (isOwn ? 2 : 1) : elsewhere, boundHouse: house?.name ?? '' }
  },
  'POST /iot/v7/user/house/device/bind': bindDevice,

  'GET /iot/v7/device/dahua/camera/info': ({ text }) => ({
    wifiConfigMode: wifiWays[boxedModel(text('deviceId'))?.devType ?? ''] ?? 'SoftAP,SoundWave',
  }),
  'GET /iot/v7/timezone': () => ({ list: timeZones }),
  'GET /iot/v7/device/dahua/camera/timezone': timeZoneOf,
  'POST /iot/v7/device/dahua/camera/timezone': (call) => {
    const { timeZoneId, beginSunTime = '', endSunTime = '' } = call.fields
    const zone = { timeZoneId: asText(timeZoneId), beginSunTime, endSunTime }
    call.world.cameraZones.set(deviceOf(call).device.devId, zone)
  },
  'GET /iot/v7/device/:uid/device/storage': (call) => {
    const storage = deviceOf(call).device.services.get(1)?.get('storage') ?? ''
    return {
      state: cardStates[storage] ?? '1',
      totalBytes: 64e9,
      usedBytes: storage === 'used' ? 21.4e9 : 0,
    }
  },
  'GET /iot/v7/record/:uid/camera/local': recordings,
  'GET /iot/v7/record/:uid/devices/:devId': alarms,

  /**
   * Returns whether the camera is already paired with its lock (2) or not (1). For an unpaired
   * camera, the app then requests a seed from the next route, with which it encodes the Wi-Fi
   * credentials.
   */
  'POST /iot/v7/user/lock/camera/bound/verify': (call) => {
    const { device } = deviceOf(call, 'targetDeviceId')
    const cameras = [...device.services.values()].filter(
      ({ type }) => type.svcId === SvcType.svcLockCamera,
    )
    const camera = cameras.find((one) => one.get('1') === call.text('compoundDeviceId'))
    if (!camera) throw new Refusal(code.deviceUnknown)
    return { boundRelation: camera.get('2') === '1' ? 2 : 1 }
  },
  /** `deviceId` is the id of the house's gateway, `targetDeviceId` the id of the lock's camera. */
  'GET /iot/v7/user/lock/camera/seed': (call) => {
    const cameraId = call.text('targetDeviceId')
    const isThere = [...deviceOf(call).gateway.services()].some(
      (one) => one.type.svcId === SvcType.svcLockCamera && one.get('1') === cameraId,
    )
    if (!isThere) throw new Refusal(code.deviceUnknown)
    return { seed: call.world.secrets.cameraKey(cameraId) }
  },
  'GET /iot/v7/user/lock/camera/sip': (call) => ({
    suid: call.account.uid,
    spassword: call.world.secrets.cameraKey(call.account.uid),
    sipDomain: call.host,
    deviceDomain: call.host,
  }),
}
