/*
 * Builds a complete home for a test from loosely typed fields. `createHome` has the devices
 * converted to a plan first, then adds the owner's account and the house to the world, and fills
 * the new gateway with history and tasks if wanted. Unusable fields end in a `BadRequest`. The
 * result holds the generated ids and the logins that a test needs to go on.
 */
import { randomBytes, randomInt } from 'node:crypto'
import { SvcType } from '../../src/app/store/svcType'
import { administrator } from '../cloud/houses'
import { serviceTypes } from '../devices'
import { type DeviceState } from '../gateway/device'
import { addHistory } from '../home/history'
import { addManyTasks } from '../home/manyTasks'
import { digest } from '../home/people'
import {
  gatewayPlan,
  type DevicePlan,
  type HomePlan,
  type RoomPlan,
  type ServicePlan,
} from '../home/plan'
import { asList, asRecord, asText, type Fields } from '../values'
import { type World } from '../world'
import { BadRequest } from './badRequest'

const testPassword = 'Simulator1'

/**
 * Converts the fields of one endpoint. Empty texts and an `ep` of 0 become undefined, so that the
 * defaults of the plan apply; only a literal false clears `favourite`.
 */
function service(fields: Fields): ServicePlan {
  const svcId = asText(fields.svcId)
  if (!serviceTypes.has(svcId)) throw new BadRequest(`There is no service type "${svcId}".`)
  return {
    svcId,
    name: asText(fields.name) || undefined,
    values: asRecord(fields.values),
    favourite: fields.favourite !== false,
    ep: Number(fields.ep) || undefined,
    cmds: Array.isArray(fields.cmds) ? fields.cmds.map(asText) : undefined,
    ranges: texts(fields.ranges),
    lacks: asList(fields.lacks).map(asText),
  }
}

const texts = (fields: unknown) =>
  Object.fromEntries(Object.entries(asRecord(fields)).map(([id, value]) => [id, asText(value)]))

/** Properties of a device (or gateway) as a whole. */
const deviceFacts = (fields: Fields): Partial<DevicePlan> => ({
  state: stateOf(fields),
  version: asText(fields.version) || undefined,
  newestVersion: asText(fields.newestVersion) || undefined,
  protocol: Number(fields.protocol) || undefined,
})

/**
 * `state` wins over `online`: { state: "3", online: false } gives "3". Without `state`, only a
 * literal false for `online` means away.
 */
export function stateOf({ state, online }: Fields): DeviceState {
  const wanted = state === undefined ? (online === false ? '0' : '1') : asText(state)
  if (wanted === '0' || wanted === '1' || wanted === '3') return wanted
  throw new BadRequest('"state" is "0" away, "1" online or "3" not ready yet.')
}

/** A gateway has all services of its model. A wall panel can be created with pages on its screen. */
const gatewayParts = ({ devType, pages }: Fields) =>
  gatewayPlan(asText(devType) || undefined).more?.map((part) =>
    part.svcId === SvcType.svcSmartScreen && pages
      ? { ...part, values: { 1: JSON.stringify(pages) } }
      : part,
  )

export function devicePlan(fields: Fields): DevicePlan {
  const devType = asText(fields.devType) || undefined
  // Converted for gateways too, although their model decides on `more`: an unknown type in the
  // list is refused either way.
  const parts = asList(fields.more).map((other) => service(asRecord(other)))
  return {
    ...service(fields),
    ...deviceFacts(fields),
    more: fields.svcId === SvcType.svcGateway ? gatewayParts(fields) : parts,
    devType,
    under: asList(fields.under).map((other) => devicePlan(asRecord(other))),
  }
}

/**
 * Fixture of a home with these devices. Creates all rooms and floors that the devices mention;
 * devices that mention no room have none.
 */
function planOf(name: string, devices: unknown[]): HomePlan {
  // Both maps keep the order in which the devices first mention a name, and so does the plan.
  const floors = new Map<string, { name: string; rooms: RoomPlan[] }>()
  const rooms = new Map<string, RoomPlan & { devices: DevicePlan[] }>()
  const elsewhere: DevicePlan[] = []
  for (const item of devices) {
    const fields = asRecord(item)
    const roomName = asText(fields.room)
    const room = rooms.get(roomName) ?? { name: roomName, devices: [] }
    // A room is known by its name alone, and its first device decides on the floor. If a later
    // device names the same room with another floor, it joins the existing room and the other
    // floor isn't created.
    if (roomName && !rooms.has(roomName)) {
      const floorName = asText(fields.floor) || 'Ground floor'
      const floor = floors.get(floorName) ?? { name: floorName, rooms: [] }
      // The floor and the map share this object, so devices added to the room later appear in the
      // plan as well.
      floor.rooms.push(room)
      floors.set(floorName, floor)
      rooms.set(roomName, room)
    }
    const placed = roomName ? room.devices : elsewhere
    placed.push(devicePlan(fields))
  }
  return { name, floors: [...floors.values()], elsewhere }
}

const everyday = ['1', '26', '9', '12', '7', '10', '52', '6']

/** Creates `count` devices for testing large houses: twenty in each room, on two floors. */
function manyDevices(count: number): Fields[] {
  // With 50 devices, `floor` changes at index 25, in the middle of Room 2 (indexes 20 to 39).
  // `planOf` keeps that room on the ground floor, where its first device put it; only Room 3 is
  // upstairs.
  return Array.from({ length: count }, (_, index) => ({
    svcId: everyday[index % everyday.length],
    name: `Device ${index + 1}`,
    room: `Room ${Math.floor(index / 20) + 1}`,
    floor: index < count / 2 ? 'Ground floor' : 'Upper floor',
  }))
}

function addPerson(world: World, name: string, nick: string) {
  // A random ten-digit number keeps the accounts of parallel tests apart.
  const account = name || `test${randomInt(1e9, 1e10)}@example.com`
  return { ...world.accounts.add(account, digest(testPassword), nick), account }
}

/** Creates an account with a house for one test, so that tests can run in parallel. */
export function createHome(world: World, wanted: Fields) {
  const count = Number(wanted.endpoints ?? 0)
  // Negated so that NaN is refused too: every comparison with it is false.
  if (!(count >= 0 && count <= 2000)) throw new BadRequest('"endpoints" goes from 0 to 2000.')
  const devices = [...manyDevices(count), ...asList(wanted.devices)]
  // Comes before anything is added to the world, so a device with an unknown type leaves no
  // account behind.
  const plan = planOf(asText(wanted.name) || 'Test home', devices)
  const owner = addPerson(world, asText(wanted.account), 'Olivia')
  const gwId = randomBytes(6).toString('hex').toUpperCase()
  const gatewayFields = asRecord(wanted.gateway)
  plan.gatewayType = asText(gatewayFields.devType) || undefined
  plan.gateway = { ...deviceFacts(gatewayFields), more: gatewayParts(gatewayFields) }
  const house = world.addHome(plan, gwId, {
    uid: owner.uid,
    role: administrator,
    houseNickname: '',
  })
  if (wanted.design) {
    house.design = asRecord(wanted.design)
    house.process = { roomProcess: '0', devProcess: '0', smartProcess: '0' }
  }
  const gateway = world.gateways.get(gwId)
  if (wanted.alive === true) gateway?.live()

  if (gateway && wanted.history) {
    // Missing numbers and 0 fall back to 100 messages and 7 days.
    const { messages, days } = asRecord(wanted.history)
    addHistory(
      gateway,
      world.messages,
      Math.min(Number(messages) || 100, 10_000),
      Number(days) || 7,
    )
  }

  if (gateway && wanted.tasks) addManyTasks(gateway, owner.uid, Math.min(Number(wanted.tasks), 500))

  // The member joins last, with a random account of their own and the same password as the owner.
  const member = wanted.member === true ? addPerson(world, '', 'Max') : undefined
  if (member) world.joinHouse(house, member.uid, '')

  // Services are read from the gateway, as device ids aren't part of the plan. A device with
  // several endpoints appears once for each, with the same `devId`.
  return {
    account: owner.account,
    password: testPassword,
    uid: owner.uid,
    houseId: house.houseId,
    gwId,
    member: member && { account: member.account, password: testPassword, uid: member.uid },
    rooms: gateway?.rooms.map(({ zoneId, name }) => ({ zoneId, name })),
    services: [...(gateway?.services() ?? [])].map(({ device: { devId }, ep, type, facts }) => ({
      devId,
      ep,
      svcId: type.svcId,
      name: facts.svcName,
      zone: facts.zone,
    })),
  }
}
