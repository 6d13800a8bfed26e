import { type FloorInfo, type RoomInfo } from '@/app/store'
import { SvcType, type SvcId } from '@/app/store/svcType'
import { lan_str } from '@/i18n'

import { roomName, withFloor } from '../rooms'

import { type DeviceListItem } from './devices'

/** Endpoints that are no device to the user. */
const unnamed: SvcId[] = [SvcType.svcInfraredCodeLibrary, SvcType.svcSerialTranslatorConfig]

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
    if (unnamed.includes(svcId as SvcId)) continue
    byZone.set(zone, [...(byZone.get(zone) ?? []), svcName])
  }
  return [...byZone].map(([zone, names]) => {
    const room = roomlist.find(({ zoneId }) => zoneId === zone)
    const label = room
      ? withFloor(roomName(room, roomlist), room, floorlist)
      : lan_str('device_unpartitioned')
    return { room: `[${label}]`, isUnplaced: !zone, names: names.join('/') }
  })
}
