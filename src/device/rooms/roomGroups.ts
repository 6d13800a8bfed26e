import { type DevStore, type SvcRecord } from '@/app/store'
import { isPlayer } from '@/app/store/svcType'
import { lan_str } from '@/i18n'

import { roomName, withFloor } from './roomNames'

export interface RoomGroup {
  zone: string
  /** The room's name; "Not set" for services without one. */
  name: string
  isUnset?: boolean
  /** "Left/Middle" */
  services: string
}

/** The rooms of a device's services, each with what stands in it. */
export function roomGroups(
  records: SvcRecord[],
  { roomlist, floorlist }: Pick<DevStore, 'roomlist' | 'floorlist'>,
): RoomGroup[] {
  const byZone = new Map<string, string[]>()
  for (const { svcId, zone = '', svcName = '' } of records) {
    if (isPlayer(svcId)) continue
    byZone.set(zone, [...(byZone.get(zone) ?? []), svcName])
  }
  return [...byZone].map(([zone, names]) => {
    const room = roomlist.find(({ zoneId }) => zoneId === zone)
    return {
      zone,
      name: room
        ? withFloor(roomName(room, roomlist), room, floorlist)
        : lan_str('device_unpartitioned'),
      isUnset: !room,
      services: names.join('/'),
    }
  })
}
