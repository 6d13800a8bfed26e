import { sevKey, type SevMap, type SvcRecord } from '@/app/store'

/** Categories that aren't sorted by their number: category → sort rank. */
const ranks: Partial<Record<string | number, number>> = { 2: 0, 1: 1, 12: 10, 13: 11, 11: 12 }

const rankOf = ({ category }: SvcRecord) => (category ? (ranks[category] ?? category - 1) : 0)

/** Sorts Chinese names by pinyin, all others alphabetically. */
const byName = new Intl.Collator('zh-Hans-u-co-pinyin').compare

const byValue = (a: string | number = '', b: string | number = '') => (a === b ? 0 : a > b ? 1 : -1)

/** All services of the house, in the order of the "previous" and "next" buttons. */
const orderedServices = (sevmap: SevMap) =>
  Object.values(sevmap)
    .filter(({ devId }) => devId)
    .sort(
      (a, b) =>
        rankOf(a) - rankOf(b) ||
        byName(a.devName ?? '', b.devName ?? '') ||
        byValue(a.addTime, b.addTime) ||
        byValue(a.devId, b.devId) ||
        a.ep - b.ep,
    )

/**
 * Finds the previous (-1) or next (1) service. Returns 'lost' if the shown service was removed from
 * the house, and 'end' if there is no further service. `skipsPlaced` skips services that already
 * have a room.
 */
export function neighbour(
  sevmap: SevMap,
  shown: { devId: string; epNum: number },
  step: 1 | -1,
  skipsPlaced: boolean,
): SvcRecord | 'lost' | 'end' {
  const services = orderedServices(sevmap)
  const key = sevKey(shown.devId, shown.epNum)
  const index = services.findIndex(({ devId, ep }) => sevKey(devId, ep) === key)
  if (index < 0) return 'lost'
  for (let next = index + step; services[next]; next += step) {
    if (!skipsPlaced || services[next]?.zone === '') return services[next] as SvcRecord
  }
  return 'end'
}
