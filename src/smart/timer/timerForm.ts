import { type TimeCondition } from '@/app/tasks/types'
import { timerTimeText } from '@/i18n'
import { clockRows, clockText, daysOf, repeatOn } from '@/ui'

/** How long before or after sunrise and sunset a timer can run, as the wheels show it. */
export const offsets = [-240, -180, -120, -60, -45, -30, -15, 0, 15, 30, 45, 60, 120, 180, 240]
const ZERO_OFFSET = offsets.indexOf(0)

const sunFields = (offset: number) => ({
  express: offset < 0 ? '1' : offset > 0 ? '3' : '2',
  mins: String(Math.abs(offset)),
})

export const offsetText = (sunFlag: '1' | '2', offset: number) =>
  timerTimeText({ sunFlag, ...sunFields(offset) })

/** What the sheet holds of a timer's condition. */
export interface TimerForm {
  /** By the clock, by sunrise or by sunset. */
  by: 0 | 1 | 2
  clock: number[]
  /** The chosen offset from each of the two. */
  sun: { 1: number; 2: number }
  /** Which of both is shown, and so meant. */
  isOnce: boolean
  /** Weekdays, or one day of the calendar: never both. */
  days: number[]
  date?: string
}

export const emptyTimerForm: TimerForm = {
  by: 0,
  clock: [0, 0],
  sun: { 1: ZERO_OFFSET, 2: ZERO_OFFSET },
  isOnce: false,
  days: [],
}

/** Shows a condition on the sheet; what it doesn't speak of stays as it was left. */
export function toTimerForm(condition: Partial<TimeCondition>, last: TimerForm): TimerForm {
  const { type, startDate, startTime, sunFlag, express, mins } = condition
  const days = daysOf(condition) ?? []
  const isOnce = Number(type) === 1
  const date = isOnce ? startDate : undefined
  if (!sunFlag) return { ...last, by: 0, clock: clockRows(startTime), isOnce, days, date }
  const by = sunFlag === '1' ? 1 : 2
  const offset = Number(mins) * (express === '1' ? -1 : 1)
  const place = express === '2' ? ZERO_OFFSET : offsets.indexOf(offset)
  return {
    ...last,
    by,
    sun: { ...last.sun, [by]: place < 0 ? ZERO_OFFSET : place },
    isOnce,
    days,
    date,
  }
}

/** The condition for the home; nothing as long as no day is chosen. */
export function toTimeCondition({
  by,
  clock,
  sun,
  isOnce,
  days,
  date,
}: TimerForm): TimeCondition | undefined {
  if (isOnce ? !date : !days.length) return undefined
  const time = by
    ? { sunFlag: String(by), ...sunFields(offsets[sun[by]] ?? 0) }
    : { startTime: clockText(clock) }
  return { ...time, ...(isOnce ? { type: 1, startDate: date } : repeatOn(days)) } as TimeCondition
}
