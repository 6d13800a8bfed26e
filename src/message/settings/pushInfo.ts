import { twoDigits } from '@/ui'

/** What the cloud keeps for each kind of message. */
export interface PushInfo {
  messageType: number | string
  /** "1": phones are told. */
  pushFlag: string
  /** Kind 6 alone: "23:00,07:00", or empty while there are no quiet hours. */
  notDisturbTime?: string
  /** The one that the quiet hours are meant in. */
  timeZone?: string
}

export const QUIET = 6
export const usualHours = '23:00,07:00'

/** The phone's own zone in the cloud's words: "GMT+0530". */
export function getTimeZone(minutesWest = new Date().getTimezoneOffset()): string {
  const minutes = Math.abs(minutesWest)
  const sign = minutesWest < 0 ? '+' : '-'
  return `GMT${sign}${twoDigits(Math.floor(minutes / 60))}${twoDigits(minutes % 60)}`
}

/** Two writings of zones are about: "GMT+0800" and "GMT+08:00". */
export const isSameZone = (a: string, b: string) => a.replace(':', '') === b.replace(':', '')

/** Without a zone of their own, quiet hours are in that of the phone. */
export function quietHours(info: PushInfo | undefined, zone = getTimeZone()) {
  const [start = '', end = ''] = info?.notDisturbTime?.split(',') ?? []
  const timeZone = info?.timeZone || zone
  return { isSet: !!info?.notDisturbTime, start, end, endsNextDay: end <= start, timeZone }
}
