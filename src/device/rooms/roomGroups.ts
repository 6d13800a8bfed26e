import { type DevStore, type SvcRecord } from '@/app/store'
import { hostsOtherServices } from '@/app/store/svcType'

import { roomOf } from './roomLabel'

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
