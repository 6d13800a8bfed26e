import { clockRows, clockText, twoDigits } from '@/ui'

/** Push setting of one message type, as the cloud stores it. */
export interface PushInfo {
  messageType: number | string
  /** "1": push notifications are on. */
  pushFlag: string
  /**
   * Quiet hours, such as "23:00,07:00", or empty if they are off. Only set in the entry with the
   * message type `QUIET`.
   */
  notDisturbTime?: string
  /** Time zone of the quiet hours. */
  timeZone?: string
}

export const QUIET = 6
export const usualHours = '23:00,07:00'

/** The phone's time zone in the cloud's format: "GMT+0530". */
export function getTimeZone(minutesWest = new Date().getTimezoneOffset()): string {
  const minutes = Math.abs(minutesWest)
  const sign = minutesWest < 0 ? '+' : '-'
  return `GMT${sign}${twoDigits(Math.floor(minutes / 60))}${twoDigits(minutes % 60)}`
}

const DAY = 24 * 60

/** Offset from UTC in minutes. The cloud uses two formats: "GMT+0800" and "GMT+08:00". */
function offsetOf(timeZone: string) {
  const [, sign, hours, minutes] = /([+-])(\d\d):?(\d\d)/.exec(timeZone) ?? []
  return Number(`${sign ?? '+'}1`) * (Number(hours ?? 0) * 60 + Number(minutes ?? 0))
}

/**
 * Quiet hours, converted to the phone's time zone. The cloud stores them with a fixed UTC offset,
 * so the displayed hours change after a journey or when summer time begins or ends. If no time zone
 * is stored, the phone's time zone is assumed.
 */
export function quietHours(info: PushInfo | undefined, zone = getTimeZone()) {
  const shift = offsetOf(zone) - offsetOf(info?.timeZone || zone)
  const [start = '', end = ''] = (info?.notDisturbTime?.split(',') ?? []).map((time) => {
    const [hour, minute] = clockRows(time)
    const shown = (hour * 60 + minute + shift + DAY) % DAY
    return clockText([Math.floor(shown / 60), shown % 60])
  })
  return { isSet: !!info?.notDisturbTime, start, end, endsNextDay: end <= start }
}
