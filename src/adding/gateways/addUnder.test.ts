/*
 * Checks on fake timers what addUnder resolves to, and whether it calls onLate, for answers before
 * and after its limit of 60 s.
 */
import { TovikSDKManager } from '@/platform/bridge'

import { addUnder } from './addUnder'

const child = { devId: 'M', host: '', devType: 'gwq47', devName: 'Mini' }

beforeEach(() => jest.useFakeTimers())
afterEach(() => {
  jest.restoreAllMocks()
  jest.useRealTimers()
})

// Second row: the limit gives false at 60 s, then the success at 61 s calls onLate once.
test.each([
  [59, 0, true, 0],
  [61, 0, false, 1],
  [61, -1, false, 0],
])(
  'a response after %i s with code %i: added %s, onLate called %i times',
  async (after, code, isAdded, late) => {
    // The callback is the eighth argument, hence args[7].
    jest
      .spyOn(TovikSDKManager, 'gw_addSubGw')
      .mockImplementation((...args) => void setTimeout(() => args[7](null, code), after * 1000))
    const onLate = jest.fn()
    const result = addUnder(child, { devId: 'G', host: '' }, onLate)
    await jest.advanceTimersByTimeAsync(120_000)
    expect([await result, onLate.mock.calls.length]).toEqual([isAdded, late])
  },
)
