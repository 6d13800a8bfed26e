import { dayOf } from '../calendar'

import { clockRows, clockText, numbers } from './numbers'

const EVERY_DAY = 2 as const
const WEEK_DAYS = 3 as const

/** When a routine, a security mode or a detection is in force; weeks begin on Monday. */
export interface TimeCondition {
  type: 1 | 2 | 3
  /** Seven fields "0" or "1", joined by ":". */
  selectWeek: string
  startTime: string
  /** May be earlier than the start: the window then ends on the next day. */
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

/** The days on which a condition holds, counted from Monday; nothing for one that is no repeat. */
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

/** How the home is told of the days, from today on. */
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
