import { lan_str, shortDay } from '@/i18n'
import { twoDigits } from '@/ui/pickers/numbers'

type Instant = number | Date

const date = (instant: Instant, separator: string, yearsOn = 0) => {
  const day = new Date(instant)
  return [
    day.getFullYear() + yearsOn,
    twoDigits(day.getMonth() + 1),
    twoDigits(day.getDate()),
  ].join(separator)
}

const getLocalTime = (instant: Instant) => {
  const time = new Date(instant)
  return [time.getHours(), time.getMinutes(), time.getSeconds()].map(twoDigits).join(':')
}

/** Formats dates and times, in the phone's time zone. */
export const DateUtil = {
  getzf: twoDigits,
  getLocalTime,
  getDate: (instant: Instant) => date(instant, '.'),
  getyyyyMMddDate: (instant: Instant) => date(instant, '-'),
  getToday: (instant: Instant) => date(instant, '-'),
  getNewToday: (instant: Instant) => date(instant, '/'),
  /** Same day and month of the next year; February 29 isn't adjusted. */
  getNextYearCurrentDate: (instant: Instant) => date(instant, '-', 1),
  /** Month, day and time; no year, despite the name. */
  getyyyyMMddHHmmDate: (instant: Instant) =>
    `${date(instant, '-').slice(-5)} ${getLocalTime(instant)}`,

  /**
   * Time of a message, as short as possible: the time of day if the message is from today,
   * "yesterday" if it is from the day before, otherwise the date. The date includes the year only
   * if it isn't the current year.
   */
  dealTodayYesterdayLastyearDate(instant: Instant, style?: Parameters<typeof shortDay>[1]) {
    const now = new Date()
    const day = date(instant, '-')
    if (new Date(instant).getFullYear() < now.getFullYear()) return shortDay(day, style)
    if (day === date(now, '-')) return getLocalTime(instant)
    const yesterday = now.setDate(now.getDate() - 1)
    if (day === date(yesterday, '-')) return lan_str('message_center_yesterday')
    return shortDay(day.slice(-5), style)
  },
}
