import { type Task } from '../tasks/task'
import { type Gateway } from './gateway'
import { type TileBackup } from './tiles'

const lists = ['floors', 'rooms', 'scenes', 'timers', 'routines', 'bindings'] as const

type Backup = Pick<Gateway, (typeof lists)[number]> & {
  tasks: [string, Task][]
  tiles: TileBackup
  zones: [devId: string, ep: number, zone: string][]
}

/** What people have arranged, as text; the devices themselves stay where they are. */
export function backUp(gateway: Gateway): string {
  return JSON.stringify({
    ...Object.fromEntries(lists.map((name) => [name, gateway[name]])),
    tasks: [...gateway.tasks],
    tiles: gateway.tileBook.backup(),
    zones: [...gateway.services()].map(({ device, ep, facts }) => [device.devId, ep, facts.zone]),
  })
}

export function restore(gateway: Gateway, backup: string) {
  const { tasks, tiles, zones, ...arranged } = JSON.parse(backup) as Backup
  Object.assign(gateway, arranged)
  gateway.tileBook.restore(tiles)
  gateway.tasks.clear()
  for (const [id, task] of tasks) gateway.tasks.set(id, task)

  const known = new Map(zones.map(([devId, ep, zone]) => [`${devId}_${ep}`, zone]))
  const rooms = new Set(gateway.rooms.map(({ zoneId }) => zoneId))
  for (const service of gateway.services()) {
    const zone = known.get(`${service.device.devId}_${service.ep}`) ?? service.facts.zone
    gateway.place(service, rooms.has(zone) ? zone : '')
  }
  gateway.reporter.roomsChanged(2)
  for (const name of ['floors', 'scenes', 'timers', 'routines'] as const)
    gateway.reporter.listChanged(name)
}
