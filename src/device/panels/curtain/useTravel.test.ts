/*
 * Runs the hook on a fake clock without a record, so only commands and the timeout change the
 * direction here.
 */
import { act, renderHook } from '@testing-library/react-native'

import { useTravel } from './useTravel'

test('a rejected command restores the previous direction; a movement ends after the timeout', async () => {
  jest.useFakeTimers()
  const send = jest.fn(async () => true)
  const { result } = renderHook(() =>
    useTravel(
      undefined,
      send,
      () => 90_000,
      () => true,
    ),
  )
  const order = (order: 'open' | 'close' | 'stop') => act(() => result.current.go(order))

  await order('open')
  send.mockResolvedValueOnce(false)
  await order('stop')
  expect(result.current.direction).toBe('open')
  // Refused "close" first replaces "open", then the refusal puts "open" back.
  send.mockResolvedValueOnce(false)
  await order('close')
  expect(result.current.direction).toBe('open')

  await order('stop')
  expect(result.current.direction).toBeUndefined()
  await order('close')
  // 89 s of the 90 s limit have passed, so the curtain still counts as moving.
  act(() => jest.advanceTimersByTime(89_000))
  expect(result.current.direction).toBe('close')
  act(() => jest.advanceTimersByTime(1_000))
  expect(result.current.direction).toBeUndefined()
  jest.useRealTimers()
})
