import { SvcType } from '../../src/app/store/svcType'
import { Refusal } from '../refusal'
import { asFlag, asRecord, asText } from '../values'
import { refused } from './codes'
import { type Service } from './device'
import { type Gateway } from './gateway'
import { type HouseCommand } from './houseCommand'

/**
 * Finds the house service of the gateway to which a command is addressed: the main gateway or a
 * child gateway.
 */
function gatewayService(gateway: Gateway, devId: unknown): Service {
  const service = gateway.service(asText(devId), 1)
  if (service?.type.svcId !== SvcType.svcGateway) throw new Refusal(refused.unknownDevice)
  return service
}

const monitorTime = 10 * 60

/**
 * Debug mode, in which the gateway reports everything that devices send. Ends by itself after some
 * minutes.
 */
const monitor: HouseCommand = (value, gateway) => {
  const house = gateway.houseService
  if (value !== 'start' && value !== 'stop') throw new Refusal(refused.badValue)
  house.stop('monitor')
  house.set({ 27: value })
  if (value === 'start') house.later(monitorTime, () => house.set({ 27: 'stop' }), 'monitor')
}

/** Restarts the gateway, which is offline for some seconds. */
const restart: HouseCommand = (_, gateway, __, devId) => {
  const { device } = gatewayService(gateway, devId)
  const house = gateway.houseService
  if (device.devId !== gateway.gwId) {
    gateway.setState(device, '0')
    return house.later(8, () => gateway.setState(device, '1'), `restart ${device.devId}`)
  }
  house.later(1, () => gateway.setOnline(false), 'restart')
  house.later(9, () => gateway.setOnline(true), 'back')
}

const upgrade: HouseCommand = (value, gateway) => {
  const { device } = gatewayService(gateway, value)
  gateway.houseService.later(
    20,
    () => (device.facts.firmware = device.facts.newestFirmware),
    `upgrade ${device.devId}`,
  )
}

const gateways: HouseCommand = (_, gateway) => ({
  content: gateway.gateways.map(({ devId, facts, online }) => ({
    gwId: devId,
    name: facts.devName,
    icon: facts.devIcon,
    state: asFlag(online),
  })),
})

/** Duration of pairing mode in seconds. */
const joinTime = 240
/** Seconds between two joining devices: for new devices, and for devices of a replaced gateway. */
const [timeToJoin, timeToReturn] = [10, 1]
const mostServices = 2000

/**
 * Pairing mode: the waiting devices join one by one. Devices of a replaced gateway join first, and
 * faster than new ones.
 */
const letJoin: HouseCommand = (value, gateway) => {
  const target = asText(value) === String(joinTime) ? gateway.gwId : asText(value)
  gatewayService(gateway, target)
  if ([...gateway.services()].length > mostServices) throw new Refusal(refused.tooManyDevices)
  const end = Date.now() + joinTime * 1000
  const scheduleNext = () => {
    const wait = gateway.returning.length ? timeToReturn : timeToJoin
    gateway.houseService.later(wait, joinNext, 'join')
  }
  const joinNext = () => {
    const reconnect = gateway.returning.shift()
    const newcomer = reconnect ? undefined : gateway.newcomers.shift()
    reconnect?.()
    if (newcomer) gateway.join(newcomer, undefined, target)
    if (Date.now() < end) scheduleNext()
  }
  scheduleNext()
}

const bridgeLights = [
  { svcId: SvcType.svcColorLight, name: 'Bridge lamp 1' },
  { svcId: SvcType.svcWarmLight, name: 'Bridge lamp 2' },
]

/**
 * Finds a light bridge nearby. If the command contains `devIp`, the bridge is also paired after 5
 * s, as if the user had pressed its button.
 */
const joinLightBridge: HouseCommand = (value, gateway) => {
  const found = {
    devId: `001788${gateway.gwId.slice(-10)}`,
    devIp: '192.168.1.64',
    authKey: '',
    type: 'HUE',
    name: 'Bridge on the shelf',
  }
  const { devIp } = asRecord(value)
  if (!devIp) return { status: 1, content: [found] }
  if (devIp !== found.devIp) throw new Refusal(refused.unknownDevice)
  const plan = {
    svcId: SvcType.svcBridge,
    devType: found.type,
    name: found.name,
    under: bridgeLights,
  }
  gateway.houseService.later(5, () => gateway.join(plan, found.devId), 'light bridge')
  return { status: 3 }
}

const refreshSignals: HouseCommand = (_, gateway) => {
  for (const { devId, facts } of gateway.devices.values()) {
    const item = { endpoint: 0, featureId: '3', attrId: '4', attrValue: facts.rssi }
    gateway.reporter.featureChanged(devId, item)
  }
}

export const maintenanceCommands: Record<string, HouseCommand> = {
  5: restart,
  6: (_, gateway, { uid }) => gateway.outside.dissolve(uid),
  9: letJoin,
  11: upgrade,
  12: (devId, gateway, caller) => gateway.dismiss(asText(devId), caller),
  29: gateways,
  55: monitor,
  /** Rollback: restarts with the older firmware. */
  60: restart,
  66: (value, { gwId, outside }, { uid }) => outside.adopt(asText(asRecord(value).gwid), gwId, uid),
  67: (_, gateway, __, devId) => gatewayService(gateway, devId).set({ 31: '1' }),
  68: (_, gateway, __, devId) => gatewayService(gateway, devId).set({ 31: '0' }),
  69: letJoin,
  71: (value, { gwId, outside }, { uid }) => {
    outside.adopt(gwId, asText(value), uid)
    return { status: 1 }
  },
  76: joinLightBridge,
  79: letJoin,
  83: refreshSignals,
  999: () => undefined,
}
