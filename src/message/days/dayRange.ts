import { HttpClient } from '@/app/cloud'

const CLOCK_TOLERANCE = 60_000

/**
 * End time (ms) to request all messages up to now. A little later than now: the clocks of phone,
 * cloud and devices differ, and otherwise the newest messages could be missing.
 */
export const latestEndTime = () => HttpClient.now() + CLOCK_TOLERANCE

/** First and last millisecond of a day, as strings; empty (no limit) if no day is selected. */
export function dayRange(day: string) {
  if (!day) return { startTime: '', endTime: '' }
  const [year = 0, month = 1, date = 1] = day.split('-').map(Number)
  const midnight = (later: number) => new Date(year, month - 1, date + later).getTime()
  // The day ends at the next midnight, not 24 hours after its start: on days when the clocks
  // change, a day has 23 or 25 hours.
  return { startTime: String(midnight(0)), endTime: String(midnight(1) - 1) }
}
