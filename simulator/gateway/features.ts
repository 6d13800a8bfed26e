/*
 * Lets phones read and write the properties of devices and endpoints, which they address as
 * "feature id/attribute id". Reading goes through lookup tables, from stored facts to computed
 * values. Writing goes through tables of rules, which may throw a `Refusal`; `writeFeature` turns
 * that into a status, and reports successful changes to the phones. Far more keys can be read than
 * written, so a new property needs an entry in both kinds of table to be editable. `takeFacts`
 * bypasses the rules to apply a backup, but reports its changes in the same way.
 */
import { SvcType } from '../../src/app/store/svcType'
import { type FeatureAttr, type FeatureRef } from '../../src/platform/bridge/types'
import { Refusal } from '../refusal'
import { asFlag, asText } from '../values'
import { refused } from './codes'
import { type Device, type DeviceFacts, type Service, type ServiceFacts } from './device'
import { type Gateway } from './gateway'

/** "feature id/attribute id" → property of the device. */
const ofDevice: Record<string, keyof DeviceFacts> = {
  '2/1': 'devType',
  '2/4': 'devName',
  '2/6': 'devIcon',
  '2/8': 'canBeFound',
  '2/9': 'roomAutoLink',
  '2/10': 'devOwner',
  '3/3': 'protocol',
  '3/4': 'rssi',
  '3/5': 'addTime',
  '5/1': 'maker',
  '5/2': 'brand',
  '5/4': 'category',
  '5/6': 'firmware',
  '5/7': 'firmware',
  '5/9': 'newestFirmware',
}

/**
 * Also used by `takeFacts`: a property added here becomes readable and is restored from backups,
 * unless it is excluded there.
 */
const ofService: Record<string, keyof ServiceFacts> = {
  '8/1': 'svcName',
  '8/2': 'zone',
  '8/7': 'svcIcon',
  '8/9': 'shortcut',
  '8/10': 'selfTile',
  '8/11': 'linkDev',
  '8/12': 'note',
  '8/13': 'tileSet',
  '8/14': 'share',
}

/**
 * Leaves out attributes without a range, whereas `readable` lists them with an empty one.
 */
export function ranges(service: Service): Record<string, string> {
  const announced = Object.entries(service.type.attributes).filter(([, { range }]) => range)
  return Object.fromEntries(announced.map(([id, { range = '' }]) => [id, range]))
}

/**
 * Attributes with their ranges. Phones use this list to load a new device, so it contains every
 * attribute; read-only attributes have no range.
 */
const readable = (service: Service): Record<string, string> =>
  Object.fromEntries(Object.keys(service.shown).map((id) => [id, service.range(id)]))

/**
 * Ids come in ascending numeric order, as JavaScript orders integer-like keys, wherever `onOff`
 * was spread in.
 */
export const commandsOf = ({ type }: Service) => Object.keys(type.commands)

/**
 * Values that aren't in the facts. The purposes come from the service and not from its type,
 * because `setPurpose` carries the list over to the new service.
 */
const computed: Record<string, (service: Service) => unknown> = {
  '8/3': ({ purposes }) => purposes,
  '8/4': ({ type }) => type.svcId,
  '8/5': commandsOf,
  '8/6': readable,
}

/**
 * Never throws a `Refusal`: an unknown key, device or endpoint yields an empty value with the
 * status for an unknown command.
 */
export function readFeature(gateway: Gateway, devId: string, item: FeatureRef): FeatureAttr {
  const key = `${item.featureId}/${item.attrId}`
  const device = gateway.devices.get(devId)
  const service = device?.services.get(Number(item.endpoint))
  const found = (attrValue: unknown) => ({ ...item, attrValue, status: 0 })

  // The location belongs to the gateway, so these two keys work whatever the device id is.
  if (key === '7/1') return found(gateway.location.countryCode)
  if (key === '7/2') return found(gateway.location.cityId)
  // The state is a getter, not a fact: for a shared device it follows the owner's house, and is
  // "0" while the gateway there is offline.
  if (key === '3/1' && device) return found(device.state)

  const aboutDevice = ofDevice[key]
  if (aboutDevice && device) return found(device.facts[aboutDevice])
  const aboutService = ofService[key]
  if (aboutService && service) return found(service.facts[aboutService])
  const compute = computed[key]
  if (compute && service) return found(compute(service))
  return { ...item, attrValue: '', status: refused.unknownCommand }
}

type DeviceRule = (value: unknown, gateway: Gateway, device: Device) => void
/**
 * Rules must refuse before they change anything. They needn't report the written item, but must
 * report whatever else they change.
 */
type ServiceRule = (value: unknown, gateway: Gateway, service: Service) => void

const deviceRules: Record<string, DeviceRule> = {
  '2/4': (value, gateway, device) => {
    // The device itself is left out, so that saving its present name again is accepted.
    const others = [...gateway.devices.values()].filter((other) => other !== device)
    if (others.some((other) => other.facts.devName === value))
      throw new Refusal(refused.deviceNameTaken)
    device.facts.devName = asText(value)
  },
  '2/6': (value, _, device) => void (device.facts.devIcon = asText(value)),
  '2/9': (value, _, device) => void (device.facts.roomAutoLink = asText(value)),
  '3/1': (value, gateway, device) => gateway.setState(device, asFlag(value) ? '1' : '0'),
  '7/1': (value, gateway) => void (gateway.location.countryCode = asText(value)),
  '7/2': (value, gateway) => void (gateway.location.cityId = asText(value)),
}

type Kept = Pick<Device, 'facts'> & {
  services: { ep: number; svcId: string; facts: ServiceFacts }[]
}

/** Restores a device's names and rooms, and reports the changes to the phones. */
export function takeFacts(gateway: Gateway, { devId, facts, services }: Device, kept: Kept) {
  // Changes `now` in place and sends one report for each property that differs; equal values cause
  // no traffic. The key "8/10" is split into feature "8" and attribute "10" for the report.
  const take = <F extends object>(now: F, then: F, table: Record<string, keyof F>, ep: number) => {
    for (const [key, name] of Object.entries(table)) {
      if (now[name] === then[name]) continue
      now[name] = then[name]
      const [featureId = '', attrId = ''] = key.split('/')
      const item = { endpoint: ep, featureId, attrId, attrValue: then[name] }
      gateway.reporter.featureChanged(devId, item)
    }
  }
  // Endpoint 0 stands for the device as a whole.
  take(facts, kept.facts, { '2/4': 'devName', '2/6': 'devIcon', '2/9': 'roomAutoLink' }, 0)
  // Without "8/14" in the table, the present sharing flag survives a restore.
  const { '8/14': _, ...arranged } = ofService
  for (const { ep, svcId, facts: then } of kept.services) {
    const service = services.get(ep)
    // An endpoint that is missing, or has another type than in the backup, keeps its present
    // state.
    if (service?.type.svcId === svcId) take(service.facts, then, arranged, ep)
  }
}

/**
 * Moves an endpoint to a room. If the endpoints of the device must be in the same room, all of them
 * are moved.
 */
export function moveToRoom(gateway: Gateway, service: Service, zone: string) {
  const { facts, services } = service.device
  for (const other of facts.roomAutoLink === '1' ? services.values() : [service])
    gateway.place(other, zone)
}

/**
 * Typed as `string[]` so that `includes` accepts any type id.
 */
const environmentSensors: string[] = [
  SvcType.svcTemperatureSensor,
  SvcType.svcHumiditySensor,
  SvcType.svcLightSensor,
  SvcType.svcCO2Detector,
  SvcType.svcVOCDetector,
  SvcType.svcFormaldehydeDetector,
  SvcType.svcNH3Detector,
  SvcType.svcH2SDetector,
]

/**
 * Marks a service as favourite, or removes the mark. A room shows only one sensor of each kind, so
 * a new favourite sensor replaces the old one.
 */
function setFavourite(value: unknown, gateway: Gateway, service: Service) {
  service.facts.shortcut = asFlag(value)
  const { svcId } = service.type
  // Nothing more to do when the mark was removed, or for types that may have several favourites in
  // a room.
  if (!service.facts.shortcut || !environmentSensors.includes(svcId)) return
  for (const other of gateway.services()) {
    // Sensors without a room all have the zone "", so they compete with each other too.
    const isRival = other.type.svcId === svcId && other.facts.zone === service.facts.zone
    if (!isRival || other === service || !other.facts.shortcut) continue
    other.facts.shortcut = 0
    // `writeFeature` reports just the item that the phone wrote, so the change to the rival has to
    // be reported here.
    const item = { endpoint: other.ep, featureId: '8', attrId: '9', attrValue: 0 }
    gateway.reporter.featureChanged(other.device.devId, item)
  }
}

/** Changes the service type of an endpoint. */
function setPurpose(
  value: unknown,
  gateway: Gateway,
  { device, ep, type, facts, purposes }: Service,
) {
  const svcId = asText(value)
  // Not an error: the write still succeeds and is reported.
  if (svcId === type.svcId) return
  if (device.sharedFrom) throw new Refusal(refused.notAllowed)
  if (!purposes.includes(svcId)) throw new Refusal(refused.badValue)
  // The new service keeps the name, room and other facts, but the empty values make its attributes
  // start from the defaults of the new type.
  const service = gateway.addService(device, ep, svcId, facts, {})
  // The constructor has derived the list from the new type. Putting the old list back keeps the
  // way back open: a socket turned into a television can become a socket again.
  service.purposes = purposes
  gateway.announce(device)
  const cmds = { endpoint: ep, featureId: '8', attrId: '5', attrValue: commandsOf(service) }
  gateway.reporter.featureChanged(device.devId, cmds)
  // The new type may have other attributes, so phones get all visible ones and not just those that
  // differ.
  gateway.reporter.attributesChanged(service, Object.keys(service.shown))
}

const serviceRules: Record<string, ServiceRule> = {
  '8/1': (value, gateway, service) => {
    // Endpoints of the same device count as others too, so two of them can't share a name.
    const others = [...gateway.services()].filter((other) => other !== service)
    if (others.some(({ facts }) => facts.svcName === value))
      throw new Refusal(refused.deviceNameTaken)
    service.facts.svcName = asText(value)
  },
  '8/2': (value, gateway, service) => moveToRoom(gateway, service, asText(value)),
  '8/4': setPurpose,
  '8/7': (value, _, service) => void (service.facts.svcIcon = asText(value)),
  '8/9': setFavourite,
  '8/10': (value, _, service) => void (service.facts.selfTile = asFlag(value)),
  '8/11': (value, _, service) => void (service.facts.linkDev = asText(value)),
  '8/12': (value, _, service) => void (service.facts.note = asText(value)),
  '8/13': (value, _, service) => void (service.facts.tileSet = asText(value)),
  '8/14': (value, _, service) => void (service.facts.share = asFlag(value)),
}

/**
 * Features whose change affects the tiles: the room, the purpose, and whether the service has a
 * tile of its own.
 */
const changesTiles = ['8/2', '8/4', '8/10']

/**
 * The device must be known even for the location keys "7/1" and "7/2", unlike in `readFeature`.
 */
export function writeFeature(gateway: Gateway, devId: string, item: FeatureAttr): FeatureAttr {
  const key = `${item.featureId}/${item.attrId}`
  const device = gateway.devices.get(devId)
  const service = device?.services.get(Number(item.endpoint))
  const deviceRule = deviceRules[key]
  const serviceRule = serviceRules[key]
  try {
    if (device && deviceRule) deviceRule(item.attrValue, gateway, device)
    else if (service && serviceRule) serviceRule(item.attrValue, gateway, service)
    else throw new Refusal(refused.unknownCommand)
  } catch (problem) {
    // The reply echoes the item with the refusal code, and nothing is reported to the phones.
    // Other errors are passed on to the caller.
    if (problem instanceof Refusal) return { ...item, status: problem.code }
    throw problem
  }
  // Reports the value as the phone sent it, before any conversion by the rule.
  gateway.reporter.featureChanged(devId, item)
  if (changesTiles.includes(key)) gateway.reporter.listChanged('tiles')
  return { ...item, status: 0 }
}
