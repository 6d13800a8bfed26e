/*
 * Groups the names of a device's services by zone, in the order in which the zones first occur,
 * and labels each group with its room. Players are skipped, so a device that has nothing else
 * gives an empty array.
 */
import { type FloorInfo, type RoomInfo } from '@/app/store'
import { isPlayer } from '@/app/store/svcType'

import { roomless, roomName, withFloor } from '../rooms'

import { type DeviceListItem } from './devices'

interface ServiceGroup {
  room: string
  isUnplaced: boolean
  names: string
}

/** Where the parts of a device are: "[Kitchen] Left/Right、[Not set] Middle". */
export function serviceLine(
  { services }: DeviceListItem,
  roomlist: RoomInfo[],
  floorlist: FloorInfo[],
): ServiceGroup[] {
  const byZone = new Map<string, string[]>()
  for (const { svcId, svcName, zone } of services) {
    if (isPlayer(svcId)) continue
    byZone.set(zone, [...(byZone.get(zone) ?? []), svcName])
  }
  return [...byZone].map(([zone, names]) => {
    const room = roomlist.find(({ zoneId }) => zoneId === zone)
    const label = room ? withFloor(roomName(room, roomlist), room, floorlist) : roomless(zone)
    // Only an empty zone counts as unplaced. A zone id that `roomlist` doesn't know also gets its
    // label from `roomless`, but `isUnplaced` stays false.
    return { room: `[${label}]`, isUnplaced: !zone, names: names.join('/') }
  })
}
