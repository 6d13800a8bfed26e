import { type SevMap, type SvcRecord } from '@/app/store'
import { hostsOtherServices, SvcType, type SvcId } from '@/app/store/svcType'
import { sortKey } from '@/app/utils/sortKey'
import { lan_str } from '@/i18n'
import { isDeepEqual } from '@/ui/isDeepEqual'

import { byDevice, iconOf } from '../nameAndIcon/useDevice'
import { CategorySvcTable, categoryName } from '../filter/tables'

interface DeviceService {
  ep: number
  svcId: string
  svcName: string
  zone: string
}

/** Device in the list, with all its services. */
export interface DeviceListItem {
  subDevId: string
  subName: string
  subType: string
  category: number
  icon: string
  devOwner: string
  rssi: string
  state: string
  share: boolean
  addTime: number
  services: DeviceService[]
  pinyin: string
}

const text = (value: unknown) => String(value ?? '')

/** Builds one list item from all endpoints of a device. */
function itemOf(records: SvcRecord[]): DeviceListItem {
  const record = records[0]!
  return {
    subDevId: record.devId,
    subName: text(record.devName),
    subType: text(record.devType),
    category: Number(record.category) || 0,
    icon: iconOf(records.findLast(({ svcId }) => hostsOtherServices(svcId)) ?? record),
    devOwner: text(record.devOwner),
    rssi: text(record.rssi),
    state: text(record.state),
    share: text(Number(record.share)) === '1',
    addTime: Number(record.addTime),
    services: records
      .map(({ ep, svcId, svcName, zone }) => ({
        ep: Number(ep),
        svcId: text(svcId),
        svcName: text(svcName),
        zone: text(zone),
      }))
      .sort((a, b) => a.ep - b.ep),
    pinyin: sortKey(text(record.devName)),
  }
}

const compare = (a: string, b: string) => (a < b ? -1 : Number(a > b))

/**
 * Sorts by category and name. Comparing the fields directly is seven times faster in large houses
 * than `listsort`.
 */
const inOrder = (items: DeviceListItem[]) =>
  items.sort(
    (a, b) =>
      a.category - b.category ||
      compare(a.pinyin, b.pinyin) ||
      a.addTime - b.addTime ||
      compare(a.subDevId, b.subDevId),
  )

const areSame = (before: SvcRecord[] | undefined, now: SvcRecord[]) =>
  before?.length === now.length && now.every((record, index) => record === before[index])

/**
 * Creates a memoised selector for the list of devices. The items of unchanged devices stay the same
 * objects. When a lamp reports its brightness, for example, only the item of this lamp is built
 * again, and no row re-renders, as the list doesn't show the brightness.
 */
export function createDeviceSelector() {
  let known = new Map<string, { records: SvcRecord[]; item: DeviceListItem }>()
  let last: DeviceListItem[] = []
  return (sevmap: SevMap) => {
    let isChanged = false
    const next: typeof known = new Map()
    for (const [devId, records] of byDevice(sevmap)) {
      const old = known.get(devId)
      if (old && areSame(old.records, records)) {
        next.set(devId, old)
        continue
      }
      const item = itemOf(records)
      const isKept = !!old && isDeepEqual(old.item, item)
      next.set(devId, { records, item: isKept ? old.item : item })
      isChanged ||= !isKept
    }
    if (isChanged || next.size !== known.size)
      last = inOrder([...next.values()].map(({ item }) => item))
    known = next
    return last
  }
}

/** One shared selector, so that all lists use one cache. */
export const selectDevices = createDeviceSelector()

export interface DeviceCategorySection {
  category: number
  categoryName: string
  data: DeviceListItem[]
}

const order = [2, 1, 3, 4, 5, 6, 7, 8, 9, 10, 12, 13, 14, 11]

/** Groups the devices by category; devices without a category are left out. */
export function deviceDataParsing(items: DeviceListItem[]): DeviceCategorySection[] {
  const groups = new Map(order.map((category) => [category, [] as DeviceListItem[]]))
  for (const item of items) groups.get(item.category)?.push(item)
  return [...groups]
    .filter(([, data]) => data.length)
    .map(([category, data]) => ({
      category,
      categoryName: categoryName(category, 'device_add_category_quorel'),
      data,
    }))
}

/**
 * Category → additional service types, which belong to it in the list of devices, but not in the
 * filter of other pages.
 */
const additionalTypes: Partial<Record<number, SvcId[]>> = { 9: ['84'], 10: ['83'] }

/**
 * True if a device has a service of the category. Video intercoms (14) have no service type of
 * their own, so there the category of the device counts.
 */
export const isOfCategory = (
  { services, category: own }: Pick<DeviceListItem, 'services' | 'category'>,
  category: number,
) =>
  services.some(
    ({ svcId }) =>
      CategorySvcTable[category]?.svcs.includes(svcId as SvcId) ||
      additionalTypes[category]?.includes(svcId as SvcId),
  ) ||
  (category === 14 && own === 14)

const DAY = 86_400
const GATEWAY = 2

export const ageOf = ({ addTime }: DeviceListItem, now = Date.now()) =>
  Math.floor(now / 1000) - addTime

/** Devices that were added in the last 24 hours, newest first, without gateways. */
export const newDevices = (items: DeviceListItem[], now = Date.now()) =>
  items
    .filter((item) => item.category !== GATEWAY && ageOf(item, now) < DAY)
    .sort((a, b) => b.addTime - a.addTime)

/** Text such as "5 minutes ago", from an age in seconds. */
export function addedText(age: number): string {
  if (age > 3600) return `${Math.floor(age / 3600)}${lan_str('device_hour_ago')}`
  if (age > 60) return `${Math.floor(age / 60)}${lan_str('device_minutes_ago')}`
  return `${Math.max(age, 1)}${lan_str('device_time_before')}`
}

/** Gateways among the devices, each with the name of its gateway service. */
export const gatewaysOf = (items: DeviceListItem[]) =>
  items.flatMap(({ subDevId: devId, services }) => {
    const house = services.find(({ svcId }) => svcId === SvcType.svcGateway)
    return house ? [{ devId, name: house.svcName }] : []
  })
