import { type FloorInfo, type RoomInfo } from '@/app/store'
import { masterRoomOf } from '@/app/utils/floors'
import { byNumber } from '@/app/utils/listSort'
import { lan_str } from '@/i18n'

import {
  deviceDataParsing,
  isOfCategory,
  type DeviceCategorySection,
  type DeviceListItem,
} from './devices'

/**
 * Selected filter options: for each kind of filter, the codes of the options in the order in which
 * they were selected.
 */
export interface DeviceFilterSelection {
  gateway: string[]
  category: string[]
  room: string[]
  condition: string[]
}

type FilterKind = keyof DeviceFilterSelection

export const noFilter: DeviceFilterSelection = {
  gateway: [],
  category: [],
  room: [],
  condition: [],
}

export const isFiltering = (selection: DeviceFilterSelection) =>
  Object.values(selection).some((codes) => codes.length)

const UNPLACED = ''
const OFFLINE = '0'
const WEAK = '3'

interface FilterChip {
  code: string
  label: string
  /** Second line, in smaller grey text. */
  hint?: string
}

/** Gateway of the house. `name` is the name of its service of type `svcGateway`. */
interface Gateway {
  devId: string
  name: string
}

export interface FilterGroup {
  kind: FilterKind
  title: string
  chips: FilterChip[]
}

interface House {
  gateways: Gateway[]
  floorlist: FloorInfo[]
  roomlist: RoomInfo[]
}

function roomGroups({ floorlist, roomlist }: House): FilterGroup[] {
  const group = (title: string, rooms: RoomInfo[]): FilterGroup => ({
    kind: 'room',
    title,
    chips: rooms.map((room) => ({
      code: room.zoneId,
      label: room.name,
      hint: masterRoomOf(room, roomlist)?.name,
    })),
  })
  if (!floorlist.length) return [group('', roomlist)]
  return byNumber(floorlist).map(({ floorId, name }) =>
    group(
      name,
      roomlist.filter((room) => room.floorId === floorId),
    ),
  )
}

/** All filter options. Gateways are only listed if there are several. */
export function filterGroups(items: DeviceListItem[], house: House): FilterGroup[] {
  const { gateways } = house
  const groups: FilterGroup[] = [
    {
      kind: 'gateway',
      title: lan_str('house_gateway'),
      chips: (gateways.length > 1 ? gateways : []).map(({ devId, name }) => ({
        code: devId,
        label: name,
        hint: `(${devId.slice(-6)})`,
      })),
    },
    {
      kind: 'category',
      title: lan_str('device_category'),
      chips: deviceDataParsing(items).map(({ category, categoryName }) => ({
        code: String(category),
        label: categoryName,
      })),
    },
    ...roomGroups(house),
    {
      kind: 'condition',
      title: '',
      chips: [
        { code: UNPLACED, label: lan_str('device_unpartitioned') },
        { code: OFFLINE, label: lan_str('smartlock_offline') },
        { code: WEAK, label: lan_str('device_weak_signal') },
      ],
    },
  ]
  return groups.filter(({ chips }) => chips.length)
}

const isWeak = ({ rssi }: DeviceListItem) => {
  const strength = parseInt(rssi, 10)
  return strength >= -100 && strength <= -80
}

const conditionChecks: Record<string, (item: DeviceListItem) => boolean> = {
  [UNPLACED]: ({ services }) => services.some(({ zone }) => zone === ''),
  [OFFLINE]: ({ state }) => state === '0',
  [WEAK]: isWeak,
}

/** Applies the filter: different kinds are combined with "and", the codes of one kind with "or". */
export function filtered(
  items: DeviceListItem[],
  { gateway, category, room, condition }: DeviceFilterSelection,
): DeviceCategorySection[] {
  const matching = items.filter(
    (item) =>
      (!gateway.length || gateway.includes(item.devOwner)) &&
      (!category.length || category.some((code) => isOfCategory(item, Number(code)))) &&
      (!room.length || item.services.some(({ zone }) => room.includes(zone))),
  )
  const sections = deviceDataParsing(matching)
  if (!condition.length) return sections
  // Sort by condition: devices without a room first, then offline ones, then those with a weak
  // signal.
  const wanted = [UNPLACED, OFFLINE, WEAK].filter((code) => condition.includes(code))
  return sections
    .map(({ data, ...section }) => ({
      ...section,
      data: [...new Set(wanted.flatMap((code) => data.filter(conditionChecks[code]!)))],
    }))
    .filter(({ data }) => data.length)
}

/**
 * Ids of the rooms that contain services of the selected categories; undefined (no limit) if no
 * category is selected.
 */
export function availableRooms(
  items: DeviceListItem[],
  category: string[],
): Set<string> | undefined {
  if (!category.length) return undefined
  const matching = items.flatMap(({ services, category: own }) =>
    services.filter((service) =>
      category.some((code) => isOfCategory({ category: own, services: [service] }, Number(code))),
    ),
  )
  return new Set(matching.map(({ zone }) => zone))
}

/**
 * Selects or deselects a filter option. Rooms without services of the selected categories are
 * deselected, too.
 */
export function toggled(
  selection: DeviceFilterSelection,
  kind: FilterKind,
  code: string,
  items: DeviceListItem[],
): DeviceFilterSelection {
  const codes = selection[kind]
  const next = {
    ...selection,
    [kind]: codes.includes(code) ? codes.filter((one) => one !== code) : [...codes, code],
  }
  const rooms = availableRooms(items, next.category)
  return { ...next, room: next.room.filter((zone) => !rooms || rooms.has(zone)) }
}

/** Drops selected codes that no longer exist, such as a deleted room. */
export function withoutRemoved(selection: DeviceFilterSelection, groups: FilterGroup[]) {
  const existing = (kind: FilterKind) => {
    const chips = groups.flatMap((group) => (group.kind === kind ? group.chips : []))
    return selection[kind].filter((code) => chips.some((chip) => chip.code === code))
  }
  return {
    gateway: existing('gateway'),
    category: existing('category'),
    room: existing('room'),
    condition: existing('condition'),
  }
}

/** Summary of the selected filters, as text. */
export function filterTag(selection: DeviceFilterSelection, groups: FilterGroup[]): string {
  const kinds: [FilterKind, string][] = [
    ['category', '/'],
    ['room', ' '],
    ['condition', '/'],
    ['gateway', '/'],
  ]
  const words = kinds.map(([kind, joint]) =>
    selection[kind]
      .flatMap((code) => {
        const group = groups.find(
          (one) => one.kind === kind && one.chips.some((chip) => chip.code === code),
        )
        const chip = group?.chips.find((one) => one.code === code)
        if (!group || !chip) return []
        if (kind === 'gateway') return [`${chip.label}${chip.hint}`]
        if (kind !== 'room') return [chip.label]
        return [[group.title, chip.hint, chip.label].filter(Boolean).join('/')]
      })
      .join(joint),
  )
  return words.filter(Boolean).join(' ')
}
