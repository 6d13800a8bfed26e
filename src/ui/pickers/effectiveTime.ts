import { clockRows, clockText, numbers, twoDigits } from './numbers'

const EVERY_DAY = 2
const WEEK_DAYS = 3

/** When a routine, a security mode or a detection is in force; weeks begin on Monday. */
export interface TimeCondition {
  type: number | string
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

export function readCondition(condition: Partial<TimeCondition> = {}): Chosen | undefined {
  const { type, selectWeek = '', startTime, deadTime } = condition
  const isDaily = Number(type) === EVERY_DAY
  if (!isDaily && Number(type) !== WEEK_DAYS) return undefined
  const fields = selectWeek.includes(':') ? selectWeek.split(':') : []
  return {
    start: clockRows(startTime),
    end: clockRows(deadTime),
    days: isDaily
      ? numbers(0, 6)
      : fields.flatMap((field, day) => (Number(field) === 1 ? [day] : [])),
  }
}

export function writeCondition({ start, end, days }: Chosen, today = new Date()): TimeCondition {
  const isDaily = new Set(days).size === 7
  return {
    type: isDaily ? EVERY_DAY : WEEK_DAYS,
    selectWeek: numbers(0, 6)
      .map((day) => (days.includes(day) ? 1 : 0))
      .join(':'),
    startTime: clockText(start),
    deadTime: clockText(end),
    startDate: [
      today.getFullYear(),
      twoDigits(today.getMonth() + 1),
      twoDigits(today.getDate()),
    ].join('-'),
    ...(isDaily ? { intervalDay: 0 } : { intervalWeek: 0 }),
  }
}
