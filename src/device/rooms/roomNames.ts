import { type FloorInfo, type RoomInfo } from '@/app/store'
import { masterRoomOf } from '@/app/utils/floors'

type Floor = Pick<FloorInfo, 'floorId' | 'name'>
type Room = Pick<RoomInfo, 'zoneId' | 'name' | 'isSub' | 'masterZone'>

/** Name of a room; sub-rooms include their parent: "Living room/Winter garden". */
export function roomName(room: Room, rooms: Room[]) {
  const parent = masterRoomOf(room, rooms)
  return parent ? `${parent.name}/${room.name}` : room.name
}

/** Puts the floor in front of the name if the house has several floors. */
export function withFloor(name: string, { floorId }: RoomInfo, floors: Floor[]) {
  const floor = floors.length > 1 ? floors.find((other) => other.floorId === floorId) : undefined
  return floor ? `${floor.name}/${name}` : name
}
