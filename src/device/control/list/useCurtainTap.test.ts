import { act, renderHook } from '@testing-library/react-native'

import { type SvcRecord } from '@/app/store'

import * as commands from '../../commands'

import { useCurtainTap } from './useCurtainTap'

const sent = jest.spyOn(commands, 'sendCommands').mockResolvedValue(true)

test('a curtain still counts as moving after it has only reported the command, and the next tap stops it', async () => {
  jest.useFakeTimers()
  const curtain = { devId: 'a', ep: 1, svcId: '12', state: '1', attrId1: '2', attrId2: '0' }
  const { result, rerender } = renderHook((record: object) => useCurtainTap(record as SvcRecord), {
    initialProps: curtain,
  })
  const tap = () =>
    act(async () => {
      result.current.tap()
      await jest.advanceTimersByTimeAsync(300)
    })

  await tap()
  rerender({ ...curtain, attrId1: '1' })
  expect(result.current.text).toBe('Opening')
  await tap()
  expect(result.current.text).toBeUndefined()
  await tap()
  rerender({ ...curtain, attrId1: '1', attrId2: '10' })
  expect(result.current.text).toBeUndefined()
  expect(sent.mock.calls.map(([, , [order]]) => order?.cmdId)).toEqual(['1', '3', '1'])
  jest.useRealTimers()
})

test('a pending tap is handled when its row is unmounted', async () => {
  jest.useFakeTimers()
  sent.mockClear()
  const curtain = { devId: 'a', ep: 1, svcId: '12', state: '1', attrId1: '2', attrId2: '100' }
  const { result, unmount } = renderHook(() => useCurtainTap(curtain as unknown as SvcRecord))
  act(() => result.current.tap())
  unmount()
  await jest.advanceTimersByTimeAsync(300)
  expect(sent.mock.calls.map(([, , [order]]) => order?.cmdId)).toEqual(['2'])
  jest.useRealTimers()
})
