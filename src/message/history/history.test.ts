import { byDay } from '../days/dayList'
import { dayRange } from '../days/dayRange'

import { mediumOf } from './historyRow'

test('a day runs from its first to its last second on the clock of the phone', () => {
  const { startTime, endTime } = dayRange('2024-02-29')
  expect(new Date(Number(startTime)).toString()).toContain('Feb 29 2024 00:00:00')
  expect(new Date(Number(endTime)).toString()).toContain('Feb 29 2024 23:59:59')
  expect(dayRange('')).toEqual({ startTime: '', endTime: '' })
})

test('a history is told day by day, with the ends of each day marked', () => {
  const times = ['2024-03-01T08:00', '2024-02-29T23:00', '2024-02-29T01:00'].map(Date.parse)
  const entries = byDay(times, (time) => time)
  expect(
    entries.map((entry) => entry.day ?? `${entry.isFirst ? '(' : ''}${entry.isLast ? ')' : ''}`),
  ).toEqual(['2024-03-01', '()', '2024-02-29', '(', ')'])
})

test.each([
  ['010131', '{"picUrl":"a.png"}', 'a.png'],
  ['010151', { videoUrl: 'b.mp4' }, 'b.mp4'],
  ['010131', { picUrl: 'a.png', videoUrl: 'b.mp4' }, undefined],
  ['010011', { picUrl: 'a.png' }, undefined],
  ['010131', 'no JSON', undefined],
])('the picture or clip of %s with %j', (messageCode, extData, uri) => {
  expect(mediumOf({ messageType: 1, messageCode, extData })?.uri).toBe(uri)
})
