/*
 * Turns the plan of a home into a filled Gateway. One running counter numbers the devices in the
 * order they are placed: first the gateway itself, then room by room, then those outside the
 * rooms. That number goes into id, signal and add time, so the order of the plan matters.
 */
import { Gateway, type GatewayCallbacks } from '../gateway/gateway'
import { addPlanned, idOf } from '../gateway/joining'
import { gatewayPlan, type DevicePlan, type HomePlan, type RoomPlan } from './plan'

const firstAdded = Date.UTC(2025, 2, 1) / 1000

export function build(plan: HomePlan, gwId: string, outside: GatewayCallbacks): Gateway {
  const gateway = new Gateway(gwId, outside)
  let devices = 0
  const place = (plans: DevicePlan[] = [], zone = '') => {
    for (const device of plans) {
      const number = devices++
      // Gives -45 down to -74: device 5 gets -45 - (35 % 30) = -50. A signal in the plan wins,
      // because the plan is spread later.
      const signal = -45 - ((number * 7) % 30)
      const addTime = firstAdded + number * 600
      const devId = number ? idOf(gwId, number, device) : gwId
      addPlanned(gateway, { signal, ...device }, { devId, zone, addTime })
    }
  }
  const addRoom = (room: RoomPlan, floorId: string, masterZone = '') => {
    // Read before the push, so ids count from 1 and a sub-room gets the next free number after its
    // parent.
    const zoneId = String(gateway.rooms.length + 1)
    gateway.rooms.push({
      zoneId,
      name: room.name,
      icon: room.icon ?? '1',
      personal: '0',
      floorId,
      num: zoneId,
      isSub: masterZone ? '1' : '0',
      masterZone,
      favorites: room.favourite ? '1' : '0',
      fnum: room.favourite ? zoneId : '',
    })
    place(room.devices, zoneId)
    for (const subRoom of room.subRooms ?? []) addRoom(subRoom, floorId, zoneId)
  }

  place([{ ...gatewayPlan(plan.gatewayType, plan.name), ...plan.gateway }])
  for (const [index, floor] of plan.floors.entries()) {
    const floorId = String(index + 1)
    gateway.floors.push({ floorId, name: floor.name, num: floorId, icon: '' })
    for (const room of floor.rooms) addRoom(room, floorId)
  }
  place(plan.elsewhere)
  gateway.newcomers.push(...(plan.newcomers ?? []))
  Object.assign(gateway.location, plan.location)
  return gateway
}
