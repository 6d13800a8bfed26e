/*
 * Checks the conversion of two kinds of stored times: a camera's weekly schedule, kept as JSON
 * text, and a moment of the year made of month, day, hour and minute. Both are converted in either
 * direction, and unusable input has to give `undefined` instead of an error.
 */
import { type SvcRecord } from '@/app/store'

import { readPeriod, writePeriod } from './period'
import {
  readMoment,
  withWheelTurned,
  writeMoment,
  yearMomentText,
  type YearMoment,
} from './yearMoment'

const camera = (attrId6?: unknown) => ({ attrId6 }) as unknown as SvcRecord
const hours = { beginTime: '08:00:00', endTime: '18:30:00', enable: true }

test('a camera’s schedule is read and written as one rule per weekday', () => {
  const rules = ['Monday', 'Sunday'].map((period) => ({ ...hours, period }))
  // The flags run from Monday to Sunday, so the first and last are set here. Seconds are dropped
  // when reading and added again when writing.
  const period = { selectWeek: '1:0:0:0:0:0:1', startTime: '08:00', deadTime: '18:30' }
  expect(readPeriod(camera(JSON.stringify({ channelId: '0', rules })))).toEqual(period)
  expect(writePeriod(period)).toEqual(rules)
  for (const none of [undefined, '', 'broken', '{}', '{"rules":[]}'])
    expect(readPeriod(camera(none))).toBeUndefined()
})

test('a day that the new month doesn’t have becomes its last day', () => {
  const MONTH = 0
  // The wheel position counts from 0, so position 1 of the month wheel is February.
  const toFebruary = (year: number) => withWheelTurned([1, 31, 2, 0], MONTH, 1, year)
  expect(toFebruary(2027)).toEqual([2, 28, 2, 0])
  expect(toFebruary(2028)).toEqual([2, 29, 2, 0])
  // The day stays at 28 when the month moves on to March: the original 31 isn't remembered.
  expect(withWheelTurned(toFebruary(2027), MONTH, 2, 2027)).toEqual([3, 28, 2, 0])

  const moment: YearMoment = [3, 9, 2, 5]
  expect(writeMoment(moment)).toBe('03-09 02:05:00')
  expect(readMoment('03-09 02:05:00')).toEqual(moment)
  expect(readMoment('')).toBeUndefined()
  expect(yearMomentText('03-09 02:05:00')).toBe('03/09 02:05')
})
