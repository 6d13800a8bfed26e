import { shortDay } from '@/i18n'
import { numbers, twoDigits } from '@/ui/pickers/numbers'

/** Date and time that recurs every year. */
export type YearMoment = [month: number, day: number, hour: number, minute: number]

const daysIn = (month: number, year: number) => new Date(year, month, 0).getDate()

/** Values of the picker's four wheels; the days depend on the month. */
export const wheelsFor = ([month]: YearMoment, year: number) => [
  numbers(1, 12),
  numbers(1, daysIn(month, year)),
  numbers(0, 23),
  numbers(0, 59),
]

/**
 * Date and time after the user has turned one wheel of the picker. If the new month is too short
 * for the selected day, its last day is selected.
 */
export function withWheelTurned(
  moment: YearMoment,
  col: number,
  row: number,
  year: number,
): YearMoment {
  const chosen = wheelsFor(moment, year)[col]![row]!
  const [month, day, hour, minute] = moment.map((old, index) =>
    index === col ? chosen : old,
  ) as YearMoment
  return [month, Math.min(day, daysIn(month, year)), hour, minute]
}

/** Parses "03-29 02:00:00"; `undefined` if the text isn't a date and time. */
export function readMoment(text = ''): YearMoment | undefined {
  const [, ...parts] = /^(\d\d)-(\d\d) (\d\d):(\d\d)/.exec(text) ?? []
  return parts.length ? (parts.map(Number) as YearMoment) : undefined
}

export const momentOf = (date: Date): YearMoment => [
  date.getMonth() + 1,
  date.getDate(),
  date.getHours(),
  date.getMinutes(),
]

export function writeMoment(moment: YearMoment): string {
  const [month, day, hour, minute] = moment.map(twoDigits)
  return `${month}-${day} ${hour}:${minute}:00`
}

/**
 * Formats a stored date and time for display: "03-29 02:00:00" becomes "03/29 02:00", or "29/03
 * 02:00" in languages that put the day first.
 */
export const yearMomentText = (text: string) =>
  text && `${shortDay(text.slice(0, 5))} ${text.slice(6, 11)}`
