/*
 * Plays out the race between values the user sets, the outcome of their requests and the reports
 * that follow. `render` wraps the hook for a single value: `set` sends one, `report` rerenders
 * with a reported one, and `shown` and `isWaiting` read the result. Being accepted and being
 * reported are separate steps, so a value can be accepted and still be waiting. Time moves only
 * when a test advances the fake clock.
 */
import { act, renderHook } from '@testing-library/react-native'

import { useOptimisticValue, useOptimisticValues } from './useOptimisticValue'
import { createOptimisticValues } from './optimisticValues'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const accepted = async () => true
/**
 * A request without an answer keeps its values pending, so a test can look at them in that state.
 */
const never = () => new Promise<boolean>(() => {})

function render<T>(start: T, send: (value: T) => Promise<boolean> = accepted) {
  const onLost = jest.fn()
  const hook = renderHook(
    ({ reported }: { reported: T }) => useOptimisticValue(reported, send, onLost),
    {
      initialProps: { reported: start },
    },
  )
  return {
    onLost,
    // The async `act` also waits for `send` to settle, so an accepted or rejected request has
    // taken effect before the next step.
    set: (value: T) => act(async () => hook.result.current[1](value)),
    // Returns what is shown right after the report, so that a series of reports can be mapped to
    // what the user sees after each.
    report(reported: T) {
      hook.rerender({ reported })
      return hook.result.current[0]
    },
    shown: () => hook.result.current[0],
    isWaiting: () => hook.result.current[2],
  }
}

test("reports of earlier values don't replace the latest one", async () => {
  const { set, report, isWaiting } = render(18)
  for (const degrees of [19, 20, 21]) await set(degrees)
  expect([19, 20].map(report)).toEqual([21, 21])
  expect(isWaiting()).toBe(true)
  expect(report(21)).toBe(21)
  expect(isWaiting()).toBe(false)
})

test('stale reports that arrive late are ignored for a while after the confirmation', async () => {
  const { set, report, shown, isWaiting } = render(18)
  for (const degrees of [19, 20, 21]) await set(degrees)
  // 19 arrives after 20, and 20 once more after 21 was confirmed; neither may show.
  expect([20, 19, 21, 20].map(report)).toEqual([21, 21, 21, 21])
  expect(isWaiting()).toBe(false)
  act(() => jest.advanceTimersByTime(5_000))
  // The last report was 20, so it counts once the wait is over.
  expect(shown()).toBe(20)
})

test('every press is sent; a repeated value restarts the timeout and needs only one report', async () => {
  const send = jest.fn(async (_: string) => true)
  const { set, report, isWaiting, onLost } = render('off' as string, send)
  await set('on')
  act(() => jest.advanceTimersByTime(10_000))
  // The first "on" comes 10 s after the earlier one. Without a restart, the timeout would end 5 s
  // later, within the 14 s that follow.
  for (const state of ['on', 'off', 'on', 'on']) await set(state)
  expect(send.mock.calls.flat()).toEqual(['on', 'on', 'off', 'on', 'on'])
  act(() => jest.advanceTimersByTime(14_000))
  expect(onLost).not.toHaveBeenCalled()
  // Five presses need three reports, as the repeated "on" at the start and at the end each count
  // once.
  expect(['on', 'off', 'on'].map(report)).toEqual(['on', 'on', 'on'])
  expect(isWaiting()).toBe(false)

  await set('off')
  await set('off')
  act(() => jest.advanceTimersByTime(15_000))
  // Two equal presses time out as one value, so the loss is told once.
  expect(onLost).toHaveBeenCalledTimes(1)
})

test('a value that the request changes in an unknown way loses its optimistic value', async () => {
  const store = createOptimisticValues({ level: 40 }, ({ level }) => level)
  void store.set({ level: 90 }, never)
  // `undefined` marks `level` as changed in an unknown way: the pending 90 goes, and no entry
  // replaces it.
  void store.set({ level: undefined, mode: 'evening' }, never)
  expect(store.current().map(({ name }) => name)).toEqual(['mode'])
})

test('a value set by somebody else replaces all pending ones', async () => {
  const { set, report } = render(18)
  await set(19)
  await set(20)
  // 25 was never set here, so it ends both 19 and 20; after that, 18 shows as reported.
  expect([25, 18].map(report)).toEqual([25, 18])
})

test('a rejected value is removed alone, an unconfirmed one after the timeout; both call onLost', async () => {
  const { set, shown, report, onLost } = render(30, async (value) => value !== 50)
  await set(40)
  await set(50)
  // Rejecting 50 uncovers 40, which is still pending, and not the reported 30.
  expect([shown(), onLost.mock.calls.length]).toEqual([40, 1])
  act(() => jest.advanceTimersByTime(14_000))
  expect(shown()).toBe(40)
  act(() => jest.advanceTimersByTime(1_000))
  expect([shown(), onLost.mock.calls.length]).toEqual([30, 2])
  // The gateway sends no report if the new value equals the current one.
  await set(30)
  expect(report(31)).toBe(31)
  expect(onLost).toHaveBeenCalledTimes(2)
})

test('a value that timed out while the phone slept waits for the reports of that time', async () => {
  const { set, shown, report, onLost } = render(30)
  await set(40)
  // Moves the clock on by an hour without firing timers, as if the phone had slept; the timeout
  // then fires far too late.
  jest.setSystemTime(Date.now() + 3_600_000)
  act(() => jest.advanceTimersByTime(15_000))
  expect([shown(), report(40)]).toEqual([40, 40])
  act(() => jest.advanceTimersByTime(10_000))
  expect([shown(), onLost.mock.calls.length]).toEqual([40, 0])
})

test('values that are sent together are confirmed one by one', async () => {
  const { result, rerender } = renderHook(
    (reported: { heat: number; mode: string }) => useOptimisticValues(reported),
    { initialProps: { heat: 18, mode: 'auto' } },
  )
  await act(() => result.current.setValues({ heat: 20, mode: 'cool' }, accepted))
  // `heat` is confirmed while `mode` is still reported as "auto", so "cool" stays and the wait
  // goes on.
  rerender({ heat: 20, mode: 'auto' })
  expect(result.current).toMatchObject({ shown: { heat: 20, mode: 'cool' }, isWaiting: true })
  // 21 wasn't set here and replaces the confirmed 20, while the same report confirms "cool".
  rerender({ heat: 21, mode: 'cool' })
  expect(result.current).toMatchObject({ shown: { heat: 21, mode: 'cool' }, isWaiting: false })
})
