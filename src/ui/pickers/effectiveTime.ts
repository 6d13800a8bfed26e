import { dayOf } from '../calendar'

import { clockRows, clockText, numbers } from './numbers'

const EVERY_DAY = 2 as const
const WEEK_DAYS = 3 as const

/**
 * Days and time window in which a routine, a security mode or a detection is active; weeks begin on
 * Monday.
 */
export interface TimeCondition {
  type: 1 | 2 | 3
  /** The seven weekdays from Monday on, joined by ":"; "1" for a selected day, "0" for any other. */
  selectWeek: string
  startTime: string
  /** May be earlier than the start: the time window then ends on the next day. */
  deadTime: string
  startDate: string
  intervalDay?: number
  intervalWeek?: number
}

interface Chosen {
  start: number[]
  end: number[]
  days: number[]
}

/** Weekdays on which a condition repeats, counted from Monday (0); `undefined` if it doesn't repeat. */
export function daysOf({ type, selectWeek = '' }: Partial<TimeCondition>): number[] | undefined {
  if (Number(type) === EVERY_DAY) return numbers(0, 6)
  if (Number(type) !== WEEK_DAYS) return undefined
  return selectWeek.split(':').flatMap((field, day) => (field === '1' ? [day] : []))
}

export function readCondition(condition: Partial<TimeCondition> = {}): Chosen | undefined {
  const days = daysOf(condition)
  const { startTime, deadTime } = condition
  return days && { start: clockRows(startTime), end: clockRows(deadTime), days }
}

/** Selected weekdays in the gateway's format, valid from today. */
export function repeatOn(days: number[], now = new Date()) {
  const isDaily = new Set(days).size === 7
  return {
    type: isDaily ? EVERY_DAY : WEEK_DAYS,
    selectWeek: numbers(0, 6)
      .map((day) => (days.includes(day) ? 1 : 0))
      .join(':'),
    startDate: dayOf(now),
    ...(isDaily ? { intervalDay: 0 } : { intervalWeek: 0 }),
  }
}

export const writeCondition = ({ start, end, days }: Chosen, now?: Date): TimeCondition => ({
  ...repeatOn(days, now),
  startTime: clockText(start),
  deadTime: clockText(end),
})
