import { type TimeCondition } from '@/app/tasks/types'
import { timerTimeText } from '@/i18n'
import { clockRows, clockText, daysOf, repeatOn } from '@/ui'

/**
 * Minutes before (negative) or after sunrise and sunset at which a timer can run, in the order of
 * the wheel.
 */
export const offsets = [-240, -180, -120, -60, -45, -30, -15, 0, 15, 30, 45, 60, 120, 180, 240]
const ZERO_OFFSET = offsets.indexOf(0)

const sunFields = (offset: number) => ({
  express: offset < 0 ? '1' : offset > 0 ? '3' : '2',
  mins: String(Math.abs(offset)),
})

export const offsetText = (sunFlag: '1' | '2', offset: number) =>
  timerTimeText({ sunFlag, ...sunFields(offset) })

/** Form state of the sheet that selects when a timer runs. */
export interface TimerForm {
  /** What sets the time: 0 the clock, 1 sunrise, 2 sunset. */
  by: 0 | 1 | 2
  clock: number[]
  /** Selected offset from sunrise (1) and from sunset (2), as index into `offsets`. */
  sun: { 1: number; 2: number }
  /** Whether the timer runs once, on `date`, or repeatedly, on `days`. */
  isOnce: boolean
  /** Weekdays. Either these or `date` is set, never both. */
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

/**
 * Form state for a stored condition. Fields that the condition doesn't have are taken from `last`,
 * the previous form state.
 */
export function toTimerForm(condition: Partial<TimeCondition>, last: TimerForm): TimerForm {
  const { type, startDate, startTime, sunFlag, express, mins } = condition
  const days = daysOf(condition) ?? []
  const isOnce = Number(type) === 1
  const date = isOnce ? startDate : undefined
  if (!sunFlag) return { ...last, by: 0, clock: clockRows(startTime), isOnce, days, date }
  const by = sunFlag === '1' ? 1 : 2
  const offset = Number(mins) * (express === '1' ? -1 : 1)
  const index = express === '2' ? ZERO_OFFSET : offsets.indexOf(offset)
  return {
    ...last,
    by,
    sun: { ...last.sun, [by]: index < 0 ? ZERO_OFFSET : index },
    isOnce,
    days,
    date,
  }
}

/** Condition to save; undefined until a day is selected. */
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
