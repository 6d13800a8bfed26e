/*
 * Answers the commands that list, add, edit, remove and reorder the rooms and floors of a house.
 * Handlers look up existing items with `roomOf` or `floorOf`, which refuse unknown ids. After a
 * change to `gateway.rooms` or `gateway.floors`, they tell the reporter, which sends the new list
 * to the phones a moment later. A sub-room is an ordinary room whose `masterZone` holds the id of
 * its master, so both live in the same list.
 */
import { Refusal } from '../refusal'
import { asList, asRecord, asText, type Fields } from '../values'
import { refused } from './codes'
import { moveToRoom } from './features'
import { type Gateway } from './gateway'
import { type HouseCommand } from './houseCommand'
import { type FloorInfo, type RoomInfo } from './records'

const mostFloors = 5
const mostSubRooms = 5

/**
 * Returns the highest number plus one. The count plus one could be in use already, if an item was
 * deleted.
 */
const nextNumber = (numbers: string[]) => String(Math.max(0, ...numbers.map(Number)) + 1)

/**
 * Returns the stored object, not a copy: `orderRooms` writes to it, and `editRoom` finds it again
 * in the list by identity.
 */
function roomOf(gateway: Gateway, zoneId: unknown): RoomInfo {
  const room = gateway.rooms.find((other) => other.zoneId === asText(zoneId))
  if (!room) throw new Refusal(refused.badValue)
  return room
}

/**
 * Also returns the stored object, so `renameFloor` and `orderFloors` change the floor in the list
 * directly.
 */
function floorOf(gateway: Gateway, floorId: unknown): FloorInfo {
  const floor = gateway.floors.find((other) => other.floorId === asText(floorId))
  if (!floor) throw new Refusal(refused.badValue)
  return floor
}

/** Room names are unique within a floor, sub-room names within a room. */
function refuseTakenName(gateway: Gateway, room: RoomInfo) {
  // The room itself is skipped, so it can be saved under its old name. Example: "Bath" may exist
  // on two floors or under two masters, but not twice under the same master.
  const taken = gateway.rooms.some(
    (other) =>
      other.zoneId !== room.zoneId &&
      other.name === room.name &&
      other.floorId === room.floorId &&
      other.masterZone === room.masterZone,
  )
  if (taken || !room.name) throw new Refusal(refused.roomNameTaken)
}

const roomFields = [
  'name',
  'icon',
  'personal',
  'floorId',
  'num',
  'isSub',
  'masterZone',
  'favorites',
  'fnum',
] as const

/**
 * Merges the fields of a request into a room. Fields that the request omits stay unchanged. A new
 * favourite is added at the end of the favourites.
 */
function merged(gateway: Gateway, old: RoomInfo, fields: Fields): RoomInfo {
  const given = roomFields.filter((name) => name in fields)
  const changes = Object.fromEntries(given.map((name) => [name, asText(fields[name])]))
  const room = { ...old, ...changes }
  // A number that is already there is kept. Otherwise, with the numbers '', '1' and '3' in the
  // house, the room gets '4', as an empty text counts as 0.
  if (room.favorites === '1') room.fnum ||= nextNumber(gateway.rooms.map(({ fnum }) => fnum))
  return room
}

export function addRoom(gateway: Gateway, fields: Fields): RoomInfo {
  const blank: RoomInfo = {
    zoneId: '',
    name: '',
    icon: '1',
    personal: '0',
    floorId: '',
    num: '',
    isSub: '0',
    masterZone: '',
    favorites: '0',
    fnum: '',
  }
  const room = merged(gateway, blank, fields)
  room.num ||= nextNumber(gateway.rooms.map(({ num }) => num))
  refuseTakenName(gateway, room)
  // For a top-level room, these are the other top-level rooms, so the limit applies only if
  // `masterZone` is set. The sixth sub-room of a master is refused.
  const siblings = gateway.rooms.filter(({ masterZone }) => masterZone === room.masterZone)
  if (room.masterZone && siblings.length >= mostSubRooms) throw new Refusal(refused.tooManySubRooms)
  room.zoneId = gateway.newId(
    'room',
    gateway.rooms.map(({ zoneId }) => zoneId),
  )
  // The array is replaced, not extended: `addRooms` keeps the old one and puts it back if a later
  // item of its request is refused.
  gateway.rooms = [...gateway.rooms, room]
  gateway.reporter.roomsChanged(1, room.zoneId)
  return room
}

/**
 * Adds rooms. The first item is a new room, or an existing one if it has a `zoneId`; all other
 * items become its sub-rooms.
 */
const addRooms: HouseCommand = (value, gateway) => {
  const [first, ...others] = asList(value).map(asRecord)
  if (!first) throw new Refusal(refused.badValue)
  const before = gateway.rooms
  try {
    const master = first.zoneId ? roomOf(gateway, first.zoneId) : addRoom(gateway, first)
    for (const other of others) {
      const { zoneId: masterZone, floorId } = master
      addRoom(gateway, { ...other, isSub: '1', masterZone, floorId })
    }
    return { content: master }
  } catch (problem) {
    gateway.rooms = before
    throw problem
  }
}

const editRoom: HouseCommand = (value, gateway) => {
  const fields = asRecord(value)
  const old = roomOf(gateway, fields.zoneId)
  // `merged` returns a copy, so the stored room stays unchanged if the name is refused.
  const room = merged(gateway, old, fields)
  refuseTakenName(gateway, room)
  const { zoneId, floorId } = room
  gateway.rooms = gateway.rooms.map((other) => {
    if (other === old) return room
    return other.masterZone === zoneId ? { ...other, floorId } : other
  })
  gateway.reporter.roomsChanged(2, room.zoneId)
  return { content: room }
}

/**
 * Sub-rooms are removed first, each with its own report. The loop runs over a filtered copy, so
 * the nested calls can replace `gateway.rooms` meanwhile.
 */
function removeRoom(gateway: Gateway, { zoneId }: RoomInfo) {
  for (const sub of gateway.rooms.filter(({ masterZone }) => masterZone === zoneId))
    removeRoom(gateway, sub)
  gateway.rooms = gateway.rooms.filter((room) => room.zoneId !== zoneId)
  for (const service of gateway.services())
    if (service.facts.zone === zoneId) service.facts.zone = ''
  gateway.tileBook.forgetRoom(zoneId)
  const scenes = gateway.scenes.filter((scene) => scene.zoneId === zoneId)
  for (const scene of scenes) Object.assign(scene, { zoneId: '', zoneCtrl: '0' })
  if (scenes.length) gateway.reporter.listChanged('scenes')
  gateway.reporter.roomsChanged(3, zoneId)
}

/**
 * Looks up all rooms before changing one, so an unknown id refuses the whole request. Example: if
 * the listed rooms have the numbers 5, 2 and 3, they get 2, 3 and 5 in this order.
 */
const orderRooms: HouseCommand = (value, gateway) => {
  const rooms = asList(value).map((zoneId) => roomOf(gateway, zoneId))
  // The rooms in the request swap their positions among themselves; all other rooms keep theirs.
  const places = rooms.map(({ num }) => Number(num)).sort((a, b) => a - b)
  for (const [index, room] of rooms.entries()) room.num = String(places[index])
  gateway.reporter.roomsChanged(2)
}

const addFloor: HouseCommand = (value, gateway) => {
  const name = asText(asRecord(value).name)
  if (!name || gateway.floors.length >= mostFloors) throw new Refusal(refused.tooManyFloors)
  const floor = {
    floorId: gateway.newId(
      'floor',
      gateway.floors.map(({ floorId }) => floorId),
    ),
    name,
    num: nextNumber(gateway.floors.map(({ num }) => num)),
    icon: '',
  }
  gateway.floors = [...gateway.floors, floor]
  gateway.reporter.listChanged('floors')
  return { content: floor }
}

const renameFloor: HouseCommand = (value, gateway) => {
  const { floorId, name } = asRecord(value)
  floorOf(gateway, floorId).name = asText(name)
  gateway.reporter.listChanged('floors')
}

const removeFloor: HouseCommand = (value, gateway) => {
  const floor = floorOf(gateway, value)
  // The rooms go first, so none is left with the id of a floor that no longer exists.
  for (const room of gateway.rooms.filter(({ floorId }) => floorId === floor.floorId))
    removeRoom(gateway, room)
  gateway.floors = gateway.floors.filter((other) => other !== floor)
  gateway.reporter.listChanged('floors')
}

const orderFloors: HouseCommand = (value, gateway) => {
  const floors = asList(value).map((floorId) => floorOf(gateway, floorId))
  for (const [index, floor] of floors.entries()) floor.num = String(index + 1)
  gateway.reporter.listChanged('floors')
}

/** Moves each new device to the room with the given name. Creates the room if it doesn't exist. */
const placeInNamedRooms: HouseCommand = (value, gateway) => {
  for (const { name, icon, devId, endpoint } of asList(value).map(asRecord)) {
    const service = gateway.service(asText(devId), Number(endpoint))
    if (!service) throw new Refusal(refused.unknownDevice)
    // Searched again for each device, so two devices with the same new room name share the room
    // created for the first. The match ignores the floor; only new rooms go to the first floor.
    const known = gateway.rooms.find((room) => room.name === name)
    const floorId = gateway.floors[0]?.floorId ?? ''
    moveToRoom(gateway, service, (known ?? addRoom(gateway, { name, icon, floorId })).zoneId)
  }
}

export const roomCommands: Record<string, HouseCommand> = {
  14: (_, gateway) => ({ content: gateway.rooms }),
  15: (value, gateway) => ({ content: addRoom(gateway, asRecord(value)) }),
  16: editRoom,
  17: (value, gateway) => removeRoom(gateway, roomOf(gateway, value)),
  50: (_, gateway) => ({ content: gateway.floors }),
  51: addFloor,
  52: renameFloor,
  53: removeFloor,
  54: orderFloors,
  59: addRooms,
  73: orderRooms,
  74: placeInNamedRooms,
}
