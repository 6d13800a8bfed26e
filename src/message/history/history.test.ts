/*
 * Checks the day limits, the grouping by day and the choice of a message's attachment, calling the
 * plain functions directly without rendering anything.
 */
import { dayOf, movedDay } from '@/ui'

import { byDay } from '../days/dayList'
import { dayRange } from '../days/dayRange'

import { mediumOf } from './historyRow'

test('a day runs from midnight to midnight in the time zone of the phone', () => {
  expect(dayRange('')).toEqual({ startTime: '', endTime: '' })
  // The last two dates have 23 and 25 hours only in a time zone that changes its clocks on them,
  // as Central Europe does; under UTC, all three would have 24.
  const hours = ['2024-03-30', '2024-03-31', '2024-10-27'].map((day) => {
    const { startTime, endTime } = dayRange(day)
    expect(dayOf(new Date(Number(startTime) - 1))).toBe(movedDay(day, { days: -1 }))
    expect(dayOf(new Date(Number(endTime) + 1))).toBe(movedDay(day, { days: 1 }))
    return (Number(endTime) + 1 - Number(startTime)) / 3_600_000
  })
  expect(hours).toEqual([24, 23, 25])
})

test('a history is grouped by day, with the first and last entry of each day marked', () => {
  // Times without an offset are read as local time, so the grouping is the same in each time zone.
  const times = ['2024-03-01T08:00', '2024-02-29T23:00', '2024-02-29T01:00'].map(Date.parse)
  const entries = byDay(times, (time) => time)
  expect(
    entries.map((entry) => entry.day ?? `${entry.isFirst ? '(' : ''}${entry.isLast ? ')' : ''}`),
  ).toEqual(['2024-03-01', '()', '2024-02-29', '(', ')'])
})

// `extData` may be JSON text or an object; two attachments, another code or unreadable text give
// no medium.
test.each([
  ['010131', '{"picUrl":"a.png"}', 'a.png'],
  ['010151', { videoUrl: 'b.mp4' }, 'b.mp4'],
  ['010131', { picUrl: 'a.png', videoUrl: 'b.mp4' }, undefined],
  ['010011', { picUrl: 'a.png' }, undefined],
  ['010131', 'no JSON', undefined],
])('the picture or clip of %s with %j', (messageCode, extData, uri) => {
  expect(mediumOf({ messageType: 1, messageCode, extData })?.uri).toBe(uri)
})
