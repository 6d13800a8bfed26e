import { useAppSelector } from '@/app/store'
import { lan_str } from '@/i18n'

import { roomName, withFloor } from '../rooms'

/** Tells where a service is: "Ground floor/Kitchen". */
export function usePlaces() {
  const rooms = useAppSelector(({ devStore }) => devStore.roomlist)
  const floors = useAppSelector(({ devStore }) => devStore.floorlist)
  return (zone: string | undefined) => {
    const room = rooms.find(({ zoneId }) => zoneId === zone)
    return room ? withFloor(roomName(room, rooms), room, floors) : lan_str('device_unpartitioned')
  }
}
