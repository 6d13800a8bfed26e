/*
 * Tests when a value chosen through `useSetting` gives way to the reported one. The hook starts
 * with a reported 30 and the tests choose 50; a new report, a refusal or 15 seconds of silence
 * then ends the choice.
 */
import { act, renderHook } from '@testing-library/react-native'

import { useSetting } from './useSetting'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const render = (send: () => Promise<boolean>) =>
  renderHook(({ reported }: { reported: number }) => useSetting(reported, send), {
    initialProps: { reported: 30 },
  })

test('what was set stands until the device reports, and never comes back after that', async () => {
  const { result, rerender } = render(async () => true)
  await act(async () => result.current[1](50))
  expect(result.current[0]).toBe(50)
  rerender({ reported: 48 })
  expect(result.current[0]).toBe(48)
  // 30 was the reported value when 50 was chosen, so a choice that was only hidden at 48, not
  // dropped, would reappear here.
  rerender({ reported: 30 })
  expect(result.current[0]).toBe(30)
})

test('a refused or unanswered value gives way to the record', async () => {
  const refused = render(async () => false)
  await act(async () => refused.result.current[1](50))
  expect(refused.result.current[0]).toBe(30)

  const silent = render(() => new Promise(() => undefined))
  await act(async () => silent.result.current[1](50))
  act(() => jest.advanceTimersByTime(14_000))
  expect(silent.result.current[0]).toBe(50)
  act(() => jest.advanceTimersByTime(1_000))
  expect(silent.result.current[0]).toBe(30)
})
