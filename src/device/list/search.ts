import { type RoomInfo } from '@/app/store'
import { lan_str } from '@/i18n'

import { type DeviceListItem } from './devices'

/** Lowercase text to search in: the names of the device, its services and their rooms. */
export function searchText({ subName, services }: DeviceListItem, rooms: RoomInfo[]): string {
  const roomNames = services.map(
    ({ zone }) =>
      rooms.find(({ zoneId }) => zoneId === zone)?.name ?? lan_str('device_unpartitioned'),
  )
  const words = [subName, ...services.map(({ svcName }) => svcName), ...new Set(roomNames)]
  return words.join(' ').toLowerCase()
}
