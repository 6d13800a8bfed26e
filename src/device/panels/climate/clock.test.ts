/*
 * Checks the conversion from clock time to Unix seconds and back.
 */
import { getNextOccurrenceSeconds, timerClock } from './clock'

test('a timer is set for the next occurrence of its time', () => {
  // Months count from 0, so this is 31 March and the next day also crosses into April. 14:30 has
  // already begun and therefore moves to tomorrow.
  const now = new Date(2026, 2, 31, 14, 30, 40)
  const next = (time: string) => new Date(Number(getNextOccurrenceSeconds(time, now)) * 1000)
  expect(next('14:31')).toEqual(new Date(2026, 2, 31, 14, 31))
  expect(next('14:30')).toEqual(new Date(2026, 3, 1, 14, 30))
  expect(next('09:05')).toEqual(new Date(2026, 3, 1, 9, 5))
  expect(timerClock(getNextOccurrenceSeconds('09:05', now))).toBe('09:05')
  for (const none of ['0', '', undefined]) expect(timerClock(none)).toBeUndefined()
})
