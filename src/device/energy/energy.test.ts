import { clockOf } from '../houseClock'

import { lastDays, lastMonths, oneMonth, today, valuesOf, type Period } from './periods'

const utc = clockOf('UTC')
const at = (text: string) => Date.parse(`${text}Z`)
const labels = ({ slots }: Period) => slots.map(({ label }) => label)
const span = ({ from, to }: Period) => [from, to].map((time) => new Date(time).toISOString())

test('the chart of today has the past hours in the time zone of the house', () => {
  expect(labels(today(at('2025-05-17T00:30'), utc))).toEqual([])
  const now = at('2025-05-17T14:20')
  expect(labels(today(now, utc))).toHaveLength(14)
  const tokyo = today(now, clockOf('Asia/Tokyo'))
  expect(labels(tokyo).at(-1)).toBe('22:00')
  expect(span(tokyo)).toEqual(['2025-05-16T15:00:00.000Z', '2025-05-17T14:00:00.000Z'])
})

test('the last days and months end with the current one, also on the last day of a month', () => {
  const days = labels(lastDays(at('2025-03-01T12:00'), utc))
  expect([days.length, days[0], days.at(-2), days.at(-1)]).toEqual([30, '01/31', '02/28', '03/01'])
  const months = labels(lastMonths(at('2025-01-31T12:00'), utc))
  expect(months.join()).toBe('01,02,03,04,05,06,07,08,09,10,11,12,01')
})

test.each([
  [2024, 2, 29],
  [2100, 2, 28],
  [2025, 12, 31],
])('month %i-%i has %i days', (year, month, days) => {
  expect(labels(oneMonth(year, month, at('2101-01-01T00:00'), utc))).toHaveLength(days)
})

test('a month with a daylight saving change starts and ends at local midnight', () => {
  const march = oneMonth(2025, 3, at('2025-06-01T00:00'), clockOf('Europe/Berlin'))
  expect(span(march)).toEqual(['2025-02-28T23:00:00.000Z', '2025-03-31T21:59:59.000Z'])
})

test('gaps are filled with the value before them; future days have no value', () => {
  const now = at('2025-05-04T12:00')
  const used = { '2025-05-02': 5, '2025-05-03': null }
  const values = valuesOf(oneMonth(2025, 5, now, utc), used)
  expect(values.slice(0, 5)).toEqual([5, 5, 5, 5, undefined])
})

test('if a month matches last year and this year, the last slot shows the later value', () => {
  const year = lastMonths(at('2025-05-17T00:00'), utc)
  const values = valuesOf(year, { '2024-05': 1, '2024-06': 2, '2025-05': 9 })
  expect([values[0], values[1], values.at(-1)]).toEqual([2, 2, 9])
})
