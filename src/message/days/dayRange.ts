/** From the first to the last moment of a day, as texts of milliseconds; of no day, from ever to ever. */
export function dayRange(day: string) {
  if (!day) return { startTime: '', endTime: '' }
  const [year = 0, month = 1, date = 1] = day.split('-').map(Number)
  const midnight = (later: number) => new Date(year, month - 1, date + later).getTime()
  // Where the clocks change a day has 23 or 25 hours.
  return { startTime: String(midnight(0)), endTime: String(midnight(1) - 1) }
}
