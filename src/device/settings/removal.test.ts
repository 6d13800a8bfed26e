/*
 * Tests how deleteDevice combines the answer of the SDK with the device list in the store, using
 * fake timers.
 */
import { homeWith } from '../../../jest/homeWith'
import { store } from '@/app/store'
import { TovikSDKManager } from '@/platform/bridge'
import { UI } from '@/ui'

import { deleteDevice } from './removal'

const toast = jest.spyOn(UI, 'Toast').mockImplementation(() => undefined)

beforeEach(() => {
  jest.useFakeTimers()
  toast.mockClear()
})
afterEach(() => jest.useRealTimers())

// The codes 1 and undefined are unclear, so the list decides: it is emptied after 2000 ms, within
// the 5000 ms that deleteDevice waits for it.
test.each([
  [0, undefined, true],
  [1, 2000, true],
  [undefined, 2000, true],
  [-10001, undefined, false],
])(
  'after the code %p, a device that leaves the house after %p ms is deleted: %p',
  async (code, leavesAfter, isDeleted) => {
    const home = homeWith({ svcId: '1' })
    jest
      .spyOn(TovikSDKManager, 'dev_deleteDeviceRequest')
      .mockImplementation((_, callback) => callback(null, code))
    if (leavesAfter)
      setTimeout(() => store.dispatch({ type: 'REQ_DEVLIST', sevlist: {} }), leavesAfter)
    // Not awaited yet: the fake clock must advance first, or the unclear cases would stay pending.
    const deletion = deleteDevice(home.devId)
    // A rejection shows at once.
    await jest.advanceTimersByTimeAsync(leavesAfter ?? 0)
    expect(await deletion).toBe(isDeleted)
    expect(toast).toHaveBeenCalledTimes(isDeleted ? 0 : 1)
    home.close()
  },
)
