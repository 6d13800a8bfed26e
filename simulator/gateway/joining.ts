import { createHash, randomBytes } from 'node:crypto'
import { SvcType } from '../../src/app/store/svcType'
import { serviceType } from '../devices'
import { type DevicePlan } from '../home/plan'
import { pictures } from '../pictures'
import { type Device } from './device'
import { type Gateway } from './gateway'

/** Ids of gateways are always in upper case. */
const inItsForm = (id: string, { svcId }: DevicePlan) =>
  svcId === SvcType.svcGateway ? id.toUpperCase() : id

/**
 * Device id that is derived from the device's position in the fixture, so that the ids stay the
 * same after a restart.
 */
export const idOf = (parent: string, number: number, plan: DevicePlan): string =>
  inItsForm(createHash('sha1').update(`${parent}/${number}`).digest('hex').slice(0, 16), plan)

export const newIdOf = (plan: DevicePlan) => inItsForm(randomBytes(8).toString('hex'), plan)

interface Place {
  devId: string
  zone?: string
  /**
   * Time when the device was added, in Unix seconds. Phones use it to recognise and mark new
   * devices.
   */
  addTime: number
  /** Gateway to which the device is connected; default: the main gateway. */
  owner?: string
}

/** Adds a device of a fixture to the house. */
export function addPlanned(gateway: Gateway, plan: DevicePlan, place: Place): Device {
  const { devId, zone = '', addTime, owner = gateway.gwId } = place
  const type = serviceType(plan.svcId)
  const devType = plan.devType ?? type.devType
  const device = gateway.addDevice(devId, {
    devType,
    devName: plan.name ?? type.name,
    devIcon: pictures.ofDevice(devType),
    roomAutoLink: '1',
    devOwner: owner,
    rssi: String(plan.signal ?? -58),
    addTime: String(addTime),
    category: type.category,
    canBeFound: 1,
    // Cameras (category 9) are connected through the cloud, which is protocol 4.
    protocol: plan.protocol ?? (type.category === 9 ? 4 : 1),
    maker: 1,
    brand: 1,
    firmware: plan.version ?? '1.2.40',
    newestFirmware: plan.newestVersion ?? '1.2.40',
  })
  device.state = plan.state ?? '1'
  let ep = plan.ep ?? 1
  for (const service of [plan, ...(plan.more ?? [])]) {
    const { svcId, name = serviceType(svcId).name, values = {}, favourite = true } = service
    ep = service.ep ?? ep
    const svcIcon = pictures.ofService(svcId)
    const facts = { svcName: name, svcIcon, zone, shortcut: favourite ? 1 : 0 } as const
    gateway.addService(device, ep++, svcId, facts, values, service)
  }
  const own = device.services.get(1)
  if (own?.type.svcId === SvcType.svcGateway && devId !== gateway.gwId)
    Object.assign(own.values, underHost(gateway))
  for (const [index, other] of (plan.under ?? []).entries())
    addPlanned(gateway, other, { ...place, devId: idOf(devId, index + 1, other), owner: devId })
  return device
}

/**
 * Attributes of a child gateway: 31 says that it isn't the main gateway, 33 contains the id and
 * address of its main gateway.
 */
export const underHost = ({ gwId, houseService }: Gateway) => ({
  31: '0',
  33: `${gwId}#${houseService.get('24')}`,
})
