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

/** One device of the list, with all that its endpoints are. */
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

/** One row of all that a device is. */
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

/** By their categories and names. Fields named one by one sort a large home seven times faster. */
const inOrder = (items: DeviceListItem[]) =>
  items.sort(
    (a, b) =>
      a.category - b.category ||
      compare(a.pinyin, b.pinyin) ||
      a.addTime - b.addTime ||
      compare(a.subDevId, b.subDevId),
  )

const areSame = (before: SvcRecord[] | undefined, now: SvcRecord[]) =>
  before?.length === now.length && now.every((record, place) => record === before[place])

/**
 * Gives the devices of the house, each the same object as before while nothing of it has changed: a
 * report of a lamp's brightness must draw no row of the list, and costs no more than that lamp.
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

/** All who list the devices share what is known of them. */
export const selectDevices = createDeviceSelector()

export interface DeviceCategorySection {
  category: number
  categoryName: string
  data: DeviceListItem[]
}

const order = [2, 1, 3, 4, 5, 6, 7, 8, 9, 10, 12, 13, 14, 11]

/** The devices under the titles of their categories; one without a category isn't listed. */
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

/** Services that the list counts to a category and the filter of other pages doesn't. */
const additionalTypes: Partial<Record<number, SvcId[]>> = { 9: ['84'], 10: ['83'] }

/** Video intercoms have no service of their own, so that their own category counts. */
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

/** What came into the house since yesterday, the latest first. */
export const newDevices = (items: DeviceListItem[], now = Date.now()) =>
  items
    .filter((item) => item.category !== GATEWAY && ageOf(item, now) < DAY)
    .sort((a, b) => b.addTime - a.addTime)

/** How long ago a device was added. */
export function addedText(age: number): string {
  if (age > 3600) return `${Math.floor(age / 3600)}${lan_str('device_hour_ago')}`
  if (age > 60) return `${Math.floor(age / 60)}${lan_str('device_minutes_ago')}`
  return `${Math.max(age, 1)}${lan_str('device_time_before')}`
}

/** The gateways among them, each by the name of its own service. */
export const gatewaysOf = (items: DeviceListItem[]) =>
  items.flatMap(({ subDevId: devId, services }) => {
    const house = services.find(({ svcId }) => svcId === SvcType.svcGateway)
    return house ? [{ devId, name: house.svcName }] : []
  })
