import { type FloorInfo, type RoomInfo } from '@/app/store'

type Floor = Pick<FloorInfo, 'floorId' | 'name'>
type Room = Pick<RoomInfo, 'zoneId' | 'name' | 'isSub' | 'masterZone'>

/** The room that a sub-room is part of. */
function parentOf({ isSub, masterZone }: Room, rooms: Room[]) {
  if (String(isSub) !== '1' || !masterZone) return undefined
  return rooms.find(({ zoneId }) => zoneId === masterZone)
}

/** A sub-room is named after its room: "Living room/Winter garden". */
export function roomName(room: Room, rooms: Room[]) {
  const parent = parentOf(room, rooms)
  return parent ? `${parent.name}/${room.name}` : room.name
}

/** Puts the floor in front where the house has several. */
export function withFloor(name: string, { floorId }: RoomInfo, floors: Floor[]) {
  const floor = floors.length > 1 ? floors.find((other) => other.floorId === floorId) : undefined
  return floor ? `${floor.name}/${name}` : name
}
