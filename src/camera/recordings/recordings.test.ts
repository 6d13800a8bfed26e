/*
 * Tests the path of a day's recordings in three steps: merging and grouping them, fetching them
 * from the cloud in parts, and publishing the parts through the hook. The cloud test replaces the
 * HTTP call with a spy. The hook test supplies its own loaders, whose promises it settles by hand,
 * so it decides the order in which responses arrive.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native'

import { HttpClient } from '@/app/cloud'

import { cloudLoaders, type PageLoader } from './pageLoaders'
import { byHour, addRecordings, type DayQuery, type Recording } from './recording'
import { useRecordings } from './useRecordings'

const day = '2024-05-06'
/**
 * A bare time is placed on `day`; a string with a space is taken as a full date and time. The id
 * defaults to the string itself, so two calls with the same time give duplicates.
 */
const recording = (time: string, recordId = time): Recording => {
  const at = time.includes(' ') ? time : `${day} ${time}`
  return { recordId, beginTime: at, endTime: at }
}

test('a day lists the recordings that began on it, without duplicates and the latest hour first', () => {
  const first = addRecordings([], [recording('23:10:00'), recording('21:59:58')], day)
  const all = addRecordings(
    first,
    [recording('21:59:58'), recording('21:10:00'), recording('2024-05-05 23:59:30')],
    day,
  )
  const hours = byHour(all).map(({ hour, recordings }) => [
    hour,
    recordings.map((one) => one.recordId),
  ])
  expect(hours).toEqual([
    ['23', ['23:10:00']],
    ['21', ['21:59:58', '21:10:00']],
  ])
})

const query: DayQuery = { deviceId: 'KX1', channelId: '0', day, isAlarmOnly: false }

test('the cloud is queried for two hours at a time, and again for the rest if a response is full', async () => {
  // Thirty records from 23:59:00 down to 23:30:00, as many as the range 1-30 asks for, so the
  // loader has to query again.
  const full = Array.from({ length: 30 }, (_, index) => recording(`23:${59 - index}:00`))
  const get = jest.spyOn(HttpClient, 'get').mockImplementation((_, fields) => {
    // The second query ends where the oldest record began, so that record is returned twice: 30 +
    // 2 - 1 duplicate = 31.
    const isRest = fields?.endTime === `${day} 23:30:00`
    const records = isRest ? [full.at(-1), recording('22:05:00')] : full
    return Promise.resolve({ resultCode: 0, data: { records } } as never)
  })
  const loaders = cloudLoaders(query)
  expect(loaders).toHaveLength(12)
  expect(await loaders[0]!()).toHaveLength(31)
  expect(get.mock.calls[0]![1]).toMatchObject({
    beginTime: `${day} 22:00:00`,
    endTime: `${day} 23:59:59`,
    queryRange: '1-30',
    type: 'All',
  })
  get.mockClear().mockResolvedValue({ resultCode: 1 } as never)
  expect(await loaders[11]!()).toEqual([])
  expect(get.mock.calls[0]![1]).toMatchObject({
    beginTime: `${day} 00:00:00`,
    endTime: `${day} 01:59:59`,
    queryRange: '331-360',
  })
})

test('stale responses for another day are ignored, and a failed request isn’t shown as an empty day', async () => {
  // Holds the `resolve` function of each request under its day and part. Resolving with a rejected
  // promise makes that request fail.
  const pending = new Map<string, (part: Recording[] | Promise<never>) => void>()
  const loadersFor = (dayQuery: DayQuery): PageLoader[] =>
    ['evening', 'morning'].map(
      (part) => () => new Promise((resolve) => pending.set(`${dayQuery.day} ${part}`, resolve)),
    )
  const respond = (name: string, part: Recording[] | Promise<never>) =>
    act(async () => pending.get(name)!(part))
  const { result, rerender } = renderHook(
    (dayQuery: DayQuery) => useRecordings(loadersFor, dayQuery),
    { initialProps: query },
  )
  const next = { ...query, day: '2024-05-07' }
  rerender(next)
  await respond(`${day} evening`, [recording('20:00:00')])
  expect(result.current).toMatchObject({ items: [], phase: 'loading' })

  const evening = recording('2024-05-07 20:00:00')
  await respond('2024-05-07 evening', [evening])
  expect(result.current).toMatchObject({ items: [evening], phase: 'loading' })
  await respond('2024-05-07 morning', Promise.reject(new Error('no response')))
  await waitFor(() => expect(result.current.phase).toBe('failed'))

  // Loading more after a failure starts the whole day again, so both parts must be answered before
  // the empty list replaces the old one.
  act(() => result.current.loadMore())
  expect(result.current).toMatchObject({ items: [evening], phase: 'refreshing' })
  await respond('2024-05-07 evening', [])
  await respond('2024-05-07 morning', [])
  await waitFor(() => expect(result.current).toMatchObject({ items: [], phase: 'complete' }))
})
