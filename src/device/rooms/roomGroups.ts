import { type DevStore, type SvcRecord } from '@/app/store'
import { hostsOtherServices } from '@/app/store/svcType'

import { roomOf } from './roomLabel'

export interface RoomGroup {
  zone: string
  /** Name of the room; "Not set" for services without one. */
  name: string
  isUnset?: boolean
  /** Names of the services, such as "Left/Middle". */
  services: string
}

/** Groups the services of a device by room. */
export function roomGroups(
  services: Partial<Pick<SvcRecord, 'zone' | 'svcName'> & { svcId: string }>[],
  rooms: Pick<DevStore, 'roomlist' | 'floorlist'>,
): RoomGroup[] {
  const byZone = new Map<string, string[]>()
  for (const { svcId, zone = '', svcName = '' } of services) {
    if (hostsOtherServices(svcId)) continue
    byZone.set(zone, [...(byZone.get(zone) ?? []), svcName])
  }
  return [...byZone].map(([zone, names]) => ({
    zone,
    name: roomOf({ zone }, rooms),
    isUnset: !zone,
    services: names.join('/'),
  }))
}
