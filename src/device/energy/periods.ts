import { shortDay } from '@/i18n'
import { twoDigits } from '@/ui'

import { type ZonedClock } from '../houseClock'
import { fillGaps, type Statistics } from '../statistics'

const HOUR = 3_600_000
const DAY = 24 * HOUR

/** Time range of a chart: the query for the cloud, and one slot per value. */
export interface Period {
  per: 'hour' | 'day' | 'month'
  from: number
  to: number
  /**
   * One slot per bar. `ending` is the end of the cloud's timestamp for this bar, such as "05-12"
   * for 12 May.
   */
  slots: { label: string; ending: string }[]
  /** Index of the first slot in the future; from there on, no values are shown. */
  future?: number
}

const monthEnd = (date: Date) => twoDigits(date.getUTCMonth() + 1)
const dayEnd = (date: Date) => `${monthEnd(date)}-${twoDigits(date.getUTCDate())}`

const startOf = (localTime: number, length: number) => Math.floor(localTime / length) * length

const times = <Item>(count: number, make: (index: number) => Item) =>
  Array.from({ length: count }, (_, index) => make(index))

/** Time range of a chart for today, with one slot for each full hour that is over. */
export function today(now: number, clock: ZonedClock): Period {
  const localTime = clock.toLocalTime(now)
  const midnight = startOf(localTime, DAY)
  const slots = times(new Date(localTime).getUTCHours(), (hour) => ({
    label: `${twoDigits(hour)}:00`,
    ending: twoDigits(hour),
  }))
  return {
    per: 'hour',
    from: clock.toTimestamp(midnight),
    to: clock.toTimestamp(startOf(localTime, HOUR)),
    slots,
  }
}

export function lastDays(now: number, clock: ZonedClock): Period {
  const midnight = startOf(clock.toLocalTime(now), DAY)
  const slots = times(30, (index) => {
    const ending = dayEnd(new Date(midnight - (29 - index) * DAY))
    return { label: shortDay(ending), ending }
  })
  return { per: 'day', from: now - 30 * DAY, to: now, slots }
}

/** The current month and the twelve before it. */
export function lastMonths(now: number, clock: ZonedClock): Period {
  const date = new Date(clock.toLocalTime(now))
  const slots = times(13, (index) => {
    const month = new Date(Date.UTC(date.getUTCFullYear(), date.getUTCMonth() - 12 + index))
    return { label: monthEnd(month), ending: monthEnd(month) }
  })
  return { per: 'month', from: now - 365 * DAY, to: now, slots }
}

/** All days of one month, labelled from 1. */
export function oneMonth(year: number, month: number, now: number, clock: ZonedClock): Period {
  const first = Date.UTC(year, month - 1)
  const next = Date.UTC(year, month)
  const slots = times((next - first) / DAY, (index) => ({
    label: twoDigits(index + 1),
    ending: twoDigits(index + 1),
  }))
  const over = Math.floor((clock.toLocalTime(now) - first) / DAY) + 1
  return {
    per: 'day',
    from: clock.toTimestamp(first),
    to: clock.toTimestamp(next) - 1000,
    slots,
    future: Math.max(0, over),
  }
}

/**
 * Returns one value per slot. A list of thirteen months starts and ends with the same month, such
 * as May of last year and May of this year, so the ending "05" matches two values. The last slot
 * gets the later value. The first slot is left empty, and `fillGaps` fills it with the value that
 * follows.
 */
export function valuesOf({ slots, future = slots.length }: Period, used: Statistics<number>) {
  const stamps = Object.keys(used)
  const found = slots.map(({ ending }, index) => {
    const [first, second] = stamps.filter((stamp) => stamp.endsWith(ending))
    if (second !== undefined && index === 0) return undefined
    const stamp = second ?? first
    return stamp === undefined ? undefined : used[stamp]
  })
  return fillGaps(found).map((value, index) => (index < future ? value : undefined))
}
