import { type RoomInfo } from '@/app/store'
import { type SvcId } from '@/app/store/svcType'
import { lan_str } from '@/i18n'

import { roomName } from '../rooms/roomNames'

import { admitted, CategorySvcTable, type FilterType } from './tables'

const ALL_ROOMS = 'all'
const ALL_CATEGORIES = -1

export type FilterRoom = Pick<RoomInfo, 'zoneId' | 'name' | 'isSub' | 'masterZone'> &
  Partial<Pick<RoomInfo, 'floorId'>>

export interface FilterService {
  svcId: SvcId
  zone?: string
}

/** Limits what can be selected in the filter. */
export interface FilterScope {
  type: FilterType
  /** Only this room and its sub-rooms. */
  roomId?: string
  /** Only these categories. */
  category?: string[]
  /** Only these service types. */
  svcs?: SvcId[]
}

export interface RoomEntry extends FilterRoom {
  svcSize: number
}

export interface CategoryRow {
  category: number
  name: string
  svcSize: number
}

const isSubRoom = ({ isSub }: FilterRoom) => Number(isSub) === 1

const codesOf = (categories: string[]) =>
  categories.flatMap((category) => CategorySvcTable[Number(category)]?.svcs ?? [])

const isAdmitted =
  ({ type, svcs = [] }: FilterScope) =>
  ({ svcId }: FilterService) =>
    (type === 'any' || !!admitted[type]?.includes(svcId)) && (!svcs.length || svcs.includes(svcId))

const isIn =
  ({ zoneId }: FilterRoom) =>
  ({ zone = '' }: FilterService) =>
    zoneId === ALL_ROOMS || String(zone) === String(zoneId)

/** Rooms that contain selectable services, each with the number of these services. */
export function roomEntries(
  rooms: FilterRoom[],
  services: FilterService[],
  scope: FilterScope,
): RoomEntry[] {
  const { roomId, category = [] } = scope
  const entries = rooms
    .filter(
      (room) =>
        !roomId || room.zoneId === roomId || (isSubRoom(room) && room.masterZone === roomId),
    )
    .map((room) => ({ ...room, name: roomName(room, rooms) }))
  if (!roomId) {
    entries.unshift(
      { zoneId: ALL_ROOMS, name: lan_str('smart_all_device') },
      { zoneId: '', name: lan_str('device_unpartitioned') },
    )
  }
  const wanted = services.filter(isAdmitted(scope))
  const inCategories = codesOf(category)
  const counts = (entry: FilterRoom) => (service: FilterService) =>
    isIn(entry)(service) &&
    (entry.zoneId === ALL_ROOMS || !category.length || inCategories.includes(service.svcId))
  return entries
    .map((entry) => ({ ...entry, svcSize: wanted.filter(counts(entry)).length }))
    .filter(({ svcSize }) => svcSize > 0)
}

/** Categories of the services in a room, each with the number of its services. */
export function categoryRows(
  room: FilterRoom,
  services: FilterService[],
  scope: FilterScope,
): CategoryRow[] {
  const { roomId, category = [], svcs = [] } = scope
  const inCategories = codesOf(category)
  const qualifies =
    roomId && category.length
      ? ({ svcId }: FilterService) =>
          inCategories.includes(svcId) && (!svcs.length || svcs.includes(svcId))
      : isAdmitted(scope)
  const found = services.filter((service) => qualifies(service) && isIn(room)(service))

  const numbers = category.length ? category.map(Number) : Object.keys(CategorySvcTable).map(Number)
  const rows = numbers.map((number) => {
    const { name, svcs: members = [] } = CategorySvcTable[number] ?? {}
    const size = category.length
      ? found.length
      : found.filter(({ svcId }) => members.includes(svcId)).length
    return { category: number, name: name ? lan_str(name) : '', svcSize: size }
  })
  if (!roomId) {
    rows.push({ category: ALL_CATEGORIES, name: lan_str('message_all'), svcSize: found.length })
  }
  return rows
    .filter(({ category: number, svcSize }) => svcSize > 0 || number === ALL_CATEGORIES)
    .sort((a, b) => a.category - b.category)
}

/** Services that match the selected room and category. */
export const pickedServices = <Service extends FilterService>(
  room: FilterRoom,
  category: number,
  services: Service[],
  scope: FilterScope,
): Service[] =>
  services
    .filter(isAdmitted(scope))
    .filter(isIn(room))
    .filter(
      ({ svcId }) =>
        category === ALL_CATEGORIES || !!CategorySvcTable[category]?.svcs.includes(svcId),
    )
