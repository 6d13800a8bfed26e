import { DateUtil } from '@/app/utils/dateUtil'

/** When the clock next shows a time such as "07:05", in unix seconds as a command carries it. */
export function getNextOccurrenceSeconds(startTime: string, now = new Date()) {
  const [hour = 0, minute = 0] = startTime.split(':').map(Number)
  const isOver = 60 * hour + minute <= 60 * now.getHours() + now.getMinutes()
  const next = new Date(now)
  // By the calendar: the night on which the clocks change has no 24 hours.
  next.setDate(now.getDate() + (isOver ? 1 : 0))
  next.setHours(hour, minute, 0, 0)
  return String(Math.floor(next.getTime() / 1000))
}

/** The clock time that a timer attribute stands for; nothing without a timer. */
export function timerClock(seconds: unknown) {
  const time = new Date(Number(seconds) * 1000)
  return time.getTime() > 0 ? DateUtil.getLocalTime(time).slice(0, 5) : undefined
}
