import { type Task } from '../tasks/task'
import { type DeviceFacts, type Service, type ServiceFacts } from './device'
import { takeFacts } from './features'
import { type Gateway } from './gateway'
import { type TileBackup } from './tiles'

const lists = ['floors', 'rooms', 'scenes', 'timers', 'routines', 'bindings'] as const

interface KeptDevice {
  devId: string
  facts: DeviceFacts
  services: { ep: number; svcId: string; facts: ServiceFacts; values: Service['values'] }[]
}

type Backup = Pick<Gateway, 'gwId' | (typeof lists)[number]> & {
  tasks: [string, Task][]
  tiles: TileBackup
  devices: KeptDevice[]
}

/** Serializes the user's settings and the list of devices. */
export function backUp(gateway: Gateway): string {
  const devices: KeptDevice[] = [...gateway.devices.values()].map(({ devId, facts, services }) => ({
    devId,
    facts,
    services: [...services.values()].map(({ ep, type, facts, values }) => ({
      ep,
      svcId: type.svcId,
      facts,
      values,
    })),
  }))
  return JSON.stringify({
    gwId: gateway.gwId,
    ...Object.fromEntries(lists.map((name) => [name, gateway[name]])),
    tasks: [...gateway.tasks],
    tiles: gateway.tileBook.backup(),
    devices,
  })
}

/**
 * Restores a backup. On a new gateway, the devices appear with their names and rooms, but are
 * offline.
 */
export function restore(gateway: Gateway, backup: string) {
  const { gwId: madeBy } = JSON.parse(backup) as Backup
  const isNew = madeBy !== gateway.gwId
  // Replace the id of the old gateway with that of the new gateway.
  const text = isNew ? backup.replaceAll(madeBy, gateway.gwId) : backup
  const { gwId: _, tasks, tiles, devices, ...arranged } = JSON.parse(text) as Backup
  Object.assign(gateway, arranged)
  gateway.tileBook.restore(tiles)
  gateway.tasks.clear()
  for (const [id, task] of tasks) gateway.tasks.set(id, task)

  for (const kept of devices) {
    const known = gateway.devices.get(kept.devId)
    if (known) takeFacts(gateway, known, kept)
    else if (isNew) addLost(gateway, kept)
  }
  const rooms = new Set(gateway.rooms.map(({ zoneId }) => zoneId))
  for (const service of gateway.services())
    if (!rooms.has(service.facts.zone)) gateway.place(service, '')
  gateway.reporter.roomsChanged(2)
  for (const name of ['floors', 'scenes', 'timers', 'routines'] as const)
    gateway.reporter.listChanged(name)
}

function addLost(gateway: Gateway, { devId, facts, services }: KeptDevice) {
  const device = gateway.addDevice(devId, facts)
  device.state = '0'
  for (const { ep, svcId, facts, values } of services)
    gateway.addService(device, ep, svcId, facts, values)
}

/**
 * Moves the devices to a new gateway: child gateways at once, with all devices below them; every
 * other device when the new gateway is in pairing mode.
 */
export function moveDevices(from: Gateway, to: Gateway) {
  const children = from.gateways.filter(
    ({ devId, sharedFrom }) => devId !== from.gwId && !sharedFrom,
  )
  const following = new Set(children.map(({ devId }) => devId))
  for (const old of from.devices.values()) {
    const device = to.devices.get(old.devId)
    if (!device || device.online || old.sharedFrom) continue
    const arrive = () => {
      for (const [ep, service] of device.services)
        Object.assign(service.values, old.services.get(ep)?.values)
      to.setState(device, old.state)
      from.setState(old, '0')
    }
    if (following.has(old.devId) || following.has(old.facts.devOwner)) arrive()
    else to.returning.push(arrive)
  }
  for (const devId of following) if (from.devices.has(devId)) from.removeDevice(devId)
}
