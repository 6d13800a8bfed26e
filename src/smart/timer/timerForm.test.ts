/*
 * Checks that the conversions between stored conditions and the form are inverse to each other,
 * and that a form without a day gives no condition. Sunset with express '1' and mins '30', for
 * example, becomes offset -30, row 5 of the wheel, and must come back as the same two fields.
 */
import { type TimeCondition } from '@/app/tasks/types'
import { emptyTimerForm, toTimerForm, toTimeCondition } from './timerForm'

const every = { type: 2, selectWeek: '1:1:1:1:1:1:1', intervalDay: 0 }

test.each<[string, Partial<TimeCondition>]>([
  [
    'a clock time on some days',
    { type: 3, selectWeek: '1:0:0:0:0:1:1', intervalWeek: 0, startTime: '06:05' },
  ],
  ['30 m before sunset', { ...every, type: 2, sunFlag: '2', express: '1', mins: '30' }],
  ['at sunrise', { ...every, type: 2, sunFlag: '1', express: '2', mins: '0' }],
  ['4 h after sunrise, once', { type: 1, sunFlag: '1', express: '3', mins: '240' }],
])('%s: converted to the form and back unchanged', (_, condition) => {
  const stored = { startDate: '2027-02-28', ...condition }
  const written = toTimeCondition(toTimerForm(stored, emptyTimerForm))
  // Only a timer that runs once has to keep its date; for the others, the start date is taken from
  // the result and so isn't checked.
  expect(written).toEqual(
    condition.type === 1 ? stored : { ...condition, startDate: written?.startDate },
  )
})

test('no condition without a day, or with weekdays for a timer that runs once', () => {
  expect(toTimeCondition(emptyTimerForm)).toBeUndefined()
  const daily = toTimerForm(
    { ...every, type: 2, startTime: '08:00' } as TimeCondition,
    emptyTimerForm,
  )
  expect(toTimeCondition(daily)).toBeDefined()
  // The weekdays are still filled here, but they can't replace the missing date.
  expect(toTimeCondition({ ...daily, isOnce: true })).toBeUndefined()
})
