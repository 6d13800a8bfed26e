/** From the first to the last second of a day, as texts of milliseconds; of no day, from ever to ever. */
export function dayRange(day: string) {
  if (!day) return { startTime: '', endTime: '' }
  const [year = 0, month = 1, date = 1] = day.split('-').map(Number)
  const at = (...clock: [number, number, number]) =>
    String(new Date(year, month - 1, date, ...clock).getTime())
  return { startTime: at(0, 0, 0), endTime: at(23, 59, 59) }
}
