/*
 * Covers loading with `useQuery` and running tasks with `useBusy`. The tests keep the `resolve`
 * functions of their promises, so each decides when, and in which order, responses arrive. A
 * response of `undefined` stands for a failed load.
 */
import { act, renderHook } from '@testing-library/react-native'

import { network } from '@/platform/network'

import { useQuery } from './useQuery'
import { useBusy } from './useBusy'

test('a stale response to an earlier query is dropped, and a failed refetch keeps the data', async () => {
  // Holds the latest `resolve` per query: a refetch of "b" replaces the one of its first load.
  const responses: Record<string, (data?: string) => void> = {}
  const load = (query: string) =>
    new Promise<string | undefined>((resolve) => (responses[query] = resolve))
  const { result, rerender } = renderHook(
    ({ query }: { query?: string }) => useQuery(query, load),
    { initialProps: { query: 'a' } as { query?: string } },
  )
  rerender({ query: 'b' })
  // The change to "b" has ended the effect for "a", so its response is ignored and there is still
  // no data.
  await act(async () => responses.a!('late'))
  expect(result.current.data).toBeUndefined()
  await act(async () => responses.b!('right'))
  expect(result.current.data).toBe('right')

  act(() => result.current.refetch())
  expect(result.current.data).toBe('right')
  await act(async () => responses.b!())
  expect(result.current).toMatchObject({ data: 'right', hasFailed: true })
  // Without a query the stored result no longer matches the key, so both data and failure
  // disappear.
  rerender({})
  expect(result.current).toMatchObject({ data: undefined, hasFailed: false })
})

test('a query fails after a timeout, but a late response is still used', async () => {
  jest.useFakeTimers()
  let respond = (_: string) => {}
  const load = () => new Promise<string>((resolve) => (respond = resolve))
  const { result } = renderHook(() => useQuery('a', load))
  // 30 s is past the query's timeout of 25 s.
  await act(() => jest.advanceTimersByTimeAsync(30_000))
  expect(result.current.hasFailed).toBe(true)
  // Query and attempt are unchanged, so the late response still counts and clears the failure.
  await act(async () => respond('late'))
  expect(result.current).toMatchObject({ data: 'late', hasFailed: false })
  jest.useRealTimers()
})

test.each(['before', 'after'])(
  'a request that was sent offline, and fails %s the phone is online again, is retried once',
  async (when) => {
    // Placeholders until the hook registers its listener and calls `load`.
    let [report, fail] = [(_: { type: string }) => {}, (_?: string) => {}]
    jest.spyOn(network, 'state').mockResolvedValue({ type: 'none' })
    jest.spyOn(network, 'onChange').mockImplementation((listener) => {
      report = listener
      return () => {}
    })
    const load = jest.fn().mockResolvedValue('here')
    // The first call stays pending until `fail` resolves it with `undefined`; later calls return
    // "here".
    load.mockReturnValueOnce(new Promise((resolve) => (fail = resolve)))
    const { result } = renderHook(() => useQuery('a', load))
    await act(async () => when === 'before' && fail())
    expect(result.current.hasFailed).toBe(when === 'before')
    await act(async () => report({ type: 'wifi' }))
    // In the "before" case the promise is already settled, so this call changes nothing.
    await act(async () => fail())
    expect(result.current).toMatchObject({ data: 'here', hasFailed: false })
    expect(load).toHaveBeenCalledTimes(2)
  },
)

test('a double tap starts a task once', async () => {
  const { result } = renderHook(() => useBusy())
  let finish = () => {}
  const work = jest.fn(() => new Promise<void>((resolve) => (finish = resolve)))
  // Both calls run before a re-render, when `isBusy` is still false: the ref has to stop the
  // second.
  await act(async () => {
    void result.current[1](work)
    void result.current[1](work)
  })
  expect([result.current[0], work.mock.calls.length]).toEqual([true, 1])
  await act(async () => finish())
  expect(result.current[0]).toBe(false)
})
