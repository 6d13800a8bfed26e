import { shortDay } from '@/i18n'
import { numbers, twoDigits } from '@/ui/pickers/numbers'

/** A moment that comes every year: month, day, hour and minute. */
export type YearMoment = [month: number, day: number, hour: number, minute: number]

const daysIn = (month: number, year: number) => new Date(year, month, 0).getDate()

/** What four wheels offer; the days are those of the month. */
export const wheelsFor = ([month]: YearMoment, year: number) => [
  numbers(1, 12),
  numbers(1, daysIn(month, year)),
  numbers(0, 23),
  numbers(0, 59),
]

/** One wheel has been turned. A day that the new month hasn't got becomes its last. */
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

/** From "03-29 02:00:00"; nothing where that isn't a moment. */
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

/** As people read it: "03/29 02:00". */
export const yearMomentText = (text: string) =>
  text && `${shortDay(text.slice(0, 5))} ${text.slice(6, 11)}`
