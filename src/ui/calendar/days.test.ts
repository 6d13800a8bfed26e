/*
 * Checks the date arithmetic behind the calendar at its edges: partly filled weeks and the turn of
 * a year.
 */
import { movedDay, movedMonth, weeksOf } from './days'

test('weeks begin on Sunday, and days of the neighbouring months fill them up', () => {
  const weeks = weeksOf('2024-02')
  expect(weeks).toHaveLength(5)
  expect([weeks[0]![0], weeks[0]![4], weeks[4]![4], weeks[4]![6]]).toEqual([
    '2024-01-28',
    '2024-02-01',
    '2024-02-29',
    '2024-03-02',
  ])
  // This February starts on a Sunday: (0 + 28) / 7 is exactly 4.
  expect(weeksOf('2015-02')).toHaveLength(4)
})

test('adding days and months crosses the end of a year', () => {
  expect(movedDay('2024-12-31', { days: 1 })).toBe('2025-01-01')
  expect([movedMonth('2024-01', -1), movedMonth('2024-12', 1)]).toEqual(['2023-12', '2025-01'])
})
