import { type SevMap, type SvcRecord } from '@/app/store'
import { isPlayer, SvcType, type SvcId } from '@/app/store/svcType'
import { listsort } from '@/app/utils/listSort'
import { sortKey } from '@/app/utils/sortKey'
import { lan_str } from '@/i18n'

import { iconOf } from '../look/useDevice'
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

const pinyins = new Map<string, string>()
/** Names are many and change seldom. */
function pinyinOf(name: string) {
  const known = pinyins.get(name) ?? sortKey(name)
  pinyins.set(name, known)
  return known
}

const text = (value: unknown) => String(value ?? '')

const itemOf = (record: SvcRecord): DeviceListItem => ({
  subDevId: record.devId,
  subName: text(record.devName),
  subType: text(record.devType),
  category: Number(record.category) || 0,
  icon: iconOf(record),
  devOwner: text(record.devOwner),
  rssi: text(record.rssi),
  state: text(record.state),
  share: text(Number(record.share)) === '1',
  addTime: Number(record.addTime),
  services: [],
  pinyin: pinyinOf(text(record.devName)),
})

/** The devices of the house in the order of their categories and names. */
export function deviceItems(sevmap: SevMap): DeviceListItem[] {
  const items = new Map<string, DeviceListItem>()
  for (const record of Object.values(sevmap)) {
    const { devId, ep, svcId, svcName, zone } = record
    if (!devId) continue
    const item = items.get(devId) ?? itemOf(record)
    items.set(devId, item)
    if (isPlayer(svcId)) item.icon = iconOf(record)
    item.services.push({
      ep: Number(ep),
      svcId: text(svcId),
      svcName: text(svcName),
      zone: text(zone),
    })
  }
  const list = [...items.values()]
  list.forEach(({ services }) => services.sort((a, b) => a.ep - b.ep))
  listsort(list, {
    category: 'ascending',
    pinyin: 'ascending',
    addTime: 'ascending',
    subDevId: 'ascending',
  })
  return list
}

const isSame = (a: DeviceListItem | undefined, b: DeviceListItem) =>
  !!a && JSON.stringify(a) === JSON.stringify(b)

/**
 * The devices as they are now, each the same object as before while nothing of it has changed: a
 * report of a lamp's brightness must draw no row of the list.
 */
export function createDeviceSelector() {
  let known = new Map<string, DeviceListItem>()
  let last: DeviceListItem[] = []
  return (sevmap: SevMap) => {
    const next = deviceItems(sevmap).map((item) => {
      const old = known.get(item.subDevId)
      return old && isSame(old, item) ? old : item
    })
    if (next.length === last.length && next.every((item, index) => item === last[index]))
      return last
    known = new Map(next.map((item) => [item.subDevId, item]))
    last = next
    return last
  }
}

export interface DeviceCategorySection {
  category: number
  categoryName: string
  data: DeviceListItem[]
}

const order = [2, 1, 3, 4, 5, 6, 7, 8, 9, 10, 12, 13, 14, 11]

/** The devices under the titles of their categories; one without a category isn't listed. */
export const deviceDataParsing = (items: DeviceListItem[]): DeviceCategorySection[] =>
  order
    .map((category) => ({
      category,
      categoryName: categoryName(category, 'device_add_category_quorel'),
      data: items.filter((item) => item.category === category),
    }))
    .filter(({ data }) => data.length)

/** Services that the list counts to a category and the filter of other pages doesn't. */
const further: Partial<Record<number, SvcId[]>> = { 9: ['84'], 10: ['83'] }

/** Video intercoms have no service of their own, so that their own category counts. */
export const isOfCategory = ({ services, category: own }: DeviceListItem, category: number) =>
  services.some(({ svcId }) =>
    [...(CategorySvcTable[category]?.svcs ?? []), ...(further[category] ?? [])].includes(
      svcId as SvcId,
    ),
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
