/* Days ("2024-05-06") and months ("2024-05") of the phone's calendar, as strings that sort by date. */

import { twoDigits } from '../pickers/numbers'

export const dayOf = (date: Date) =>
  [date.getFullYear(), twoDigits(date.getMonth() + 1), twoDigits(date.getDate())].join('-')

export const today = () => dayOf(new Date())

const parts = (text: string) => text.split('-').map(Number) as [number, number, number]

/** Adds days and months to a day; negative numbers subtract. */
export function movedDay(day: string, { days = 0, months = 0 }) {
  const [year, month, date] = parts(day)
  // Noon, not midnight: where daylight saving time begins at midnight, that day has no midnight.
  return dayOf(new Date(year, month - 1 + months, date + days, 12))
}

export const monthOf = (day: string) => day.slice(0, 7)

export const movedMonth = (month: string, by: number) =>
  monthOf(movedDay(`${month}-01`, { months: by }))

/**
 * Weeks of a month, Sunday first. Days of the months before and after fill up the first and the
 * last week.
 */
export function weeksOf(month: string): string[][] {
  const first = `${month}-01`
  const [year, number] = parts(first)
  const before = new Date(year, number - 1, 1, 12).getDay()
  const count = Math.ceil((before + new Date(year, number, 0, 12).getDate()) / 7)
  return Array.from({ length: count }, (_, week) =>
    Array.from({ length: 7 }, (__, day) => movedDay(first, { days: 7 * week + day - before })),
  )
}
