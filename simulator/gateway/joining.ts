import { createHash, randomBytes } from 'node:crypto'
import { serviceType } from '../devices'
import { type DevicePlan } from '../home/plan'
import { pictures } from '../pictures'
import { type Device } from './device'
import { type Gateway } from './gateway'

/** People type the ids of gateways, which are printed on them in capitals. */
const inItsForm = (id: string, { svcId }: DevicePlan) => (svcId === '103' ? id.toUpperCase() : id)

/** The same home always has the same ids, so that phones find their devices again. */
export const idOf = (parent: string, number: number, plan: DevicePlan): string =>
  inItsForm(createHash('sha1').update(`${parent}/${number}`).digest('hex').slice(0, 16), plan)

export const newIdOf = (plan: DevicePlan) => inItsForm(randomBytes(8).toString('hex'), plan)

interface Place {
  devId: string
  zone?: string
  /** Unix seconds; phones tell by it what is new. */
  addTime: number
  /** The gateway that it hangs on, when not the main one. */
  owner?: string
}

/** Makes a planned device part of the house. */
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
    // Cameras reach the house through the cloud.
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
  if (own?.type.svcId === '103' && devId !== gateway.gwId)
    Object.assign(own.values, underHost(gateway))
  for (const [index, other] of (plan.under ?? []).entries())
    addPlanned(gateway, other, { ...place, devId: idOf(devId, index + 1, other), owner: devId })
  return device
}

/** What the house service of a child gateway says of its host. */
export const underHost = ({ gwId, houseService }: Gateway) => ({
  31: '0',
  33: `${gwId}#${houseService.get('24')}`,
})
