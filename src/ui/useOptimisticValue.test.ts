import { act, renderHook } from '@testing-library/react-native'

import { useOptimisticValue, useOptimisticValues } from './useOptimisticValue'
import { createOptimisticValues } from './optimisticValues'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const accepted = async () => true
const never = () => new Promise<boolean>(() => {})

function render<T>(start: T, send: (value: T) => Promise<boolean> = accepted) {
  const lost = jest.fn()
  const hook = renderHook(
    ({ reported }: { reported: T }) => useOptimisticValue(reported, send, lost),
    {
      initialProps: { reported: start },
    },
  )
  return {
    lost,
    wish: (value: T) => act(async () => hook.result.current[1](value)),
    report(reported: T) {
      hook.rerender({ reported })
      return hook.result.current[0]
    },
    shown: () => hook.result.current[0],
    isWaiting: () => hook.result.current[2],
  }
}

test('late reports take nothing back of what was asked for after them', async () => {
  const { wish, report, isWaiting } = render(18)
  for (const degrees of [19, 20, 21]) await wish(degrees)
  expect([19, 20].map(report)).toEqual([21, 21])
  expect(isWaiting()).toBe(true)
  expect(report(21)).toBe(21)
  expect(isWaiting()).toBe(false)
})

test('reports may overtake each other, also after the last wish was answered', async () => {
  const { wish, report, shown, isWaiting } = render(18)
  for (const degrees of [19, 20, 21]) await wish(degrees)
  expect([20, 19, 21, 20].map(report)).toEqual([21, 21, 21, 21])
  expect(isWaiting()).toBe(false)
  act(() => jest.advanceTimersByTime(5_000))
  expect(shown()).toBe(20)
})

test('every press is sent; the same once more waits anew, for one answer', async () => {
  const send = jest.fn(async (_: string) => true)
  const { wish, report, isWaiting, lost } = render('off' as string, send)
  await wish('on')
  act(() => jest.advanceTimersByTime(10_000))
  for (const state of ['on', 'off', 'on', 'on']) await wish(state)
  expect(send.mock.calls.flat()).toEqual(['on', 'on', 'off', 'on', 'on'])
  act(() => jest.advanceTimersByTime(14_000))
  expect(lost).not.toHaveBeenCalled()
  expect(['on', 'off', 'on'].map(report)).toEqual(['on', 'on', 'on'])
  expect(isWaiting()).toBe(false)

  await wish('off')
  await wish('off')
  act(() => jest.advanceTimersByTime(15_000))
  expect(lost).toHaveBeenCalledTimes(1)
})

test('what changes along with a wish is as the home tells, whatever was wished before', async () => {
  const book = createOptimisticValues({ level: 40 }, ({ level }) => level)
  void book.set({ level: 90 }, never)
  void book.set({ level: undefined, mode: 'evening' }, never)
  expect(book.current().map(({ name }) => name)).toEqual(['mode'])
})

test('what somebody else sets meanwhile counts, and nothing comes back after it', async () => {
  const { wish, report } = render(18)
  await wish(19)
  await wish(20)
  expect([25, 18].map(report)).toEqual([25, 18])
})

test('a refused wish is taken back alone, an unanswered one after a while; both are told', async () => {
  const { wish, shown, report, lost } = render(30, async (value) => value !== 50)
  await wish(40)
  await wish(50)
  expect([shown(), lost.mock.calls.length]).toEqual([40, 1])
  act(() => jest.advanceTimersByTime(14_000))
  expect(shown()).toBe(40)
  act(() => jest.advanceTimersByTime(1_000))
  expect([shown(), lost.mock.calls.length]).toEqual([30, 2])
  // Setting the value that is there already brings no report.
  await wish(30)
  expect(report(31)).toBe(31)
  expect(lost).toHaveBeenCalledTimes(2)
})

test('a wish that the phone slept through waits for the report of that time', async () => {
  const { wish, shown, report, lost } = render(30)
  await wish(40)
  jest.setSystemTime(Date.now() + 3_600_000)
  act(() => jest.advanceTimersByTime(15_000))
  expect([shown(), report(40)]).toEqual([40, 40])
  act(() => jest.advanceTimersByTime(10_000))
  expect([shown(), lost.mock.calls.length]).toEqual([40, 0])
})

test('values that go out together are answered one by one', async () => {
  const { result, rerender } = renderHook(
    (reported: { heat: number; mode: string }) => useOptimisticValues(reported),
    { initialProps: { heat: 18, mode: 'auto' } },
  )
  await act(() => result.current.setValues({ heat: 20, mode: 'cool' }, accepted))
  rerender({ heat: 20, mode: 'auto' })
  expect(result.current).toMatchObject({ shown: { heat: 20, mode: 'cool' }, isWaiting: true })
  rerender({ heat: 21, mode: 'cool' })
  expect(result.current).toMatchObject({ shown: { heat: 21, mode: 'cool' }, isWaiting: false })
})
