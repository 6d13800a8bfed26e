import { SvcType } from '../../src/app/store/svcType'
import { type Device, type Service } from './device'
import { type Gateway } from './gateway'
import { underHost } from './joining'

interface Share {
  gateway: Gateway
  device: Device
  services: Iterable<Service>
  /** The gateway that the device is connected to in the other house. */
  owner: string
  share: 0 | 1
}

/**
 * Shares endpoints of a device with another house. Both houses see the same state and can control
 * the device, but each has its own names and room for it.
 */
export function shareDevice({ gateway, device, services, owner, share }: Share, to: Gateway) {
  const known = to.devices.get(device.devId)
  const addTime = String(Math.ceil(Date.now() / 1000))
  const facts = { ...device.facts, devOwner: owner, addTime }
  const guest = known?.sharedFrom ? known : to.addDevice(device.devId, facts, { gateway, device })
  for (const service of services) {
    const { svcName, svcIcon, shortcut } = service.facts
    const { svcId } = service.type
    // A gateway's attributes aren't shared: they differ between the houses.
    const given = svcId === SvcType.svcGateway ? underHost(to) : service
    to.addService(guest, service.ep, svcId, { svcName, svcIcon, shortcut, share }, given)
  }
  to.announce(guest)
}

/** Adds the main gateway of another house as a child, with all devices below it. */
export function adoptHouse(host: Gateway, child: Gateway, name?: string) {
  for (const device of child.devices.values()) {
    const owner = device.devId === child.gwId ? host.gwId : device.facts.devOwner
    const services = device.services.values()
    shareDevice({ gateway: child, device, services, owner, share: 0 }, host)
  }
  const own = host.service(child.gwId, 1)
  if (own && name) own.facts.svcName = name
}
