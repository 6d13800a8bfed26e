import { DateUtil } from '@/app/utils/dateUtil'

/**
 * Converts a time of day, such as "07:05", to the Unix time (in seconds) of its next occurrence.
 * Timer commands need this format.
 */
export function getNextOccurrenceSeconds(startTime: string, now = new Date()) {
  const [hour = 0, minute = 0] = startTime.split(':').map(Number)
  const isOver = 60 * hour + minute <= 60 * now.getHours() + now.getMinutes()
  const next = new Date(now)
  // Add a calendar day, not 24 hours: days on which the clocks change are shorter or longer.
  next.setDate(now.getDate() + (isOver ? 1 : 0))
  next.setHours(hour, minute, 0, 0)
  return String(Math.floor(next.getTime() / 1000))
}

/** Converts a timer attribute (Unix seconds) to a clock time; undefined without a timer. */
export function timerClock(seconds: unknown) {
  const time = new Date(Number(seconds) * 1000)
  return time.getTime() > 0 ? DateUtil.getLocalTime(time).slice(0, 5) : undefined
}
