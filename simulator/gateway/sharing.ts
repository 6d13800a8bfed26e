import { type Device, type Service } from './device'
import { type Gateway } from './gateway'
import { underHost } from './joining'

interface Loan {
  gateway: Gateway
  device: Device
  services: Iterable<Service>
  /** The gateway that the other house takes the device to hang on. */
  owner: string
  share: 0 | 1
}

/**
 * Lets another house use endpoints of a device. It stays one device: whoever commands it, both
 * houses see what it does. Each gives it names and a room of its own.
 */
export function shareDevice({ gateway, device, services, owner, share }: Loan, to: Gateway) {
  const known = to.devices.get(device.devId)
  const addTime = String(Math.ceil(Date.now() / 1000))
  const facts = { ...device.facts, devOwner: owner, addTime }
  const guest = known?.lender ? known : to.addDevice(device.devId, facts, { gateway, device })
  for (const service of services) {
    const { svcName, svcIcon, shortcut } = service.facts
    const { svcId } = service.type
    // Each house keeps its own account of a gateway.
    const given = svcId === '103' ? underHost(to) : service
    to.addService(guest, service.ep, svcId, { svcName, svcIcon, shortcut, share }, given)
  }
  to.announce(guest)
}

/** The main gateway of another house comes under this one, with everything that hangs on it. */
export function adoptHouse(host: Gateway, child: Gateway, name?: string) {
  for (const device of child.devices.values()) {
    const owner = device.devId === child.gwId ? host.gwId : device.facts.devOwner
    const services = device.services.values()
    shareDevice({ gateway: child, device, services, owner, share: 0 }, host)
  }
  const own = host.service(child.gwId, 1)
  if (own && name) own.facts.svcName = name
}
