/*
 * Checks how `joinHouse` treats the main gateway's reply: an explicit rejection ends it at once,
 * while an empty reply keeps it waiting like an acceptance.
 */
import { gwActions } from '@/app/actions'
import { store } from '@/app/store'
import { type CloudHouse } from '@/app/sign-in/loginProcess'
import { TovikSDKManager } from '@/platform/bridge'

import { joinHouse } from './joining'

beforeEach(() => jest.useFakeTimers())
afterEach(() => {
  jest.restoreAllMocks()
  jest.useRealTimers()
})

test.each([
  ['accepts the device', true, [{ status: 1 }]],
  ['rejects it with 0', false, [{ status: 0 }]],
  ['replies without an item', true, []],
])('the main gateway %s: the app waits for the device: %s', async (_, waits, info) => {
  const { houseInfo } = store.getState().gwStore
  // Makes G the main gateway in use, so that `joinHouse` skips switching the house and its delay
  // of 5000 ms.
  store.dispatch(gwActions.REQUEST_HOUSE_CHANGE({ ...houseInfo, houseId: '1', mainGwId: 'G' }))
  const items = info.map((item) => ({ svcId: '103', cmdId: '71', ...item }))
  jest
    .spyOn(TovikSDKManager, 'dev_svcCmdsRequest')
    .mockResolvedValue({ devId: 'G', info: items } as never)
  const house = { houseId: '1', devices: [{ deviceId: 'G', adminFlag: 1 }] } as never as CloudHouse
  const ended = jest.fn()
  void joinHouse(house, 'NEW', new AbortController().signal).then(ended)
  await jest.advanceTimersByTimeAsync(1000)
  expect(ended.mock.calls).toEqual(waits ? [] : [[false]])
  // Runs past the limit of 120,000 ms, so that the wait for the device ends within the test.
  await jest.advanceTimersByTimeAsync(120_000)
})
