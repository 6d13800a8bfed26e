/*
 * Feeds made-up reports to the confirmers under a fake clock and checks what is read again once a
 * device has been silent for 2 s. The reports don't reach the store by themselves here, so a new
 * value there comes from such a read. The store and the bursts outlast a test, so each test runs
 * the clock until its bursts have ended.
 */
import { TovikSDKManager } from '@/platform/bridge'

import { gwActions } from '../actions'
import { store, type SevMap } from '../store'

import { confirmFeatures, confirmOnline, confirmAttributes } from './confirmReports'

const read = jest.spyOn(TovikSDKManager, 'dev_readAttributesRequest')
const level = { endpoint: 1, svcId: '26', attrId: '2' }
const report = (attrValue: string, attrId = '2') =>
  confirmAttributes({ devId: 'a', attrsInfo: [{ ...level, attrId, attrValue }] })

test('a value that changed several times in a burst is read again once the device is idle', async () => {
  jest.useFakeTimers()
  const record = { devId: 'a', ep: 1, state: '1', svcId: '26', attrId2: '20' }
  store.dispatch({ type: 'REQ_DEVLIST', sevlist: { a_1: record } as unknown as SevMap })
  read.mockImplementation(async (devId, items) => ({
    devId,
    info: items.map((item) => ({ ...item, status: 0, attrValue: '30' })),
  }))

  // Attribute 1 is reported once, so it is missing from the query below.
  report('1', '1')
  report('30')
  await jest.advanceTimersByTimeAsync(1900)
  report('20')
  await jest.advanceTimersByTimeAsync(1900)
  expect(read).not.toHaveBeenCalled()
  // The second report restarted the 2 s at 1900 ms, so they end at 3900 ms; the clock now moves to
  // 3910 ms.
  await jest.advanceTimersByTimeAsync(110)
  expect(read.mock.calls).toEqual([['a', [level]]])
  expect(store.getState().devStore.sevmap.a_1?.attrId2).toBe('30')

  // Reports that repeat the same value, or changes that are far apart, cause no query.
  report('30')
  report('30')
  await jest.advanceTimersByTimeAsync(2000)
  // The burst with 30 has ended, so 20 is the first value of a new one and contradicts nothing.
  report('20')
  await jest.advanceTimersByTimeAsync(2000)
  expect(read).toHaveBeenCalledTimes(1)
  jest.useRealTimers()
})

test('names and the lists of the house are confirmed in the same way', async () => {
  jest.useFakeTimers()
  const record = { devId: 'a', ep: 1, state: '1', svcId: '26', svcName: 'Old' }
  store.dispatch({ type: 'REQ_DEVLIST', sevlist: { a_1: record } as unknown as SevMap })
  store.dispatch(gwActions.REQUEST_HOUSE_CHANGE({ mainGwId: 'gw' }))
  const name = { endpoint: 1, featureId: '8', attrId: '1' }
  jest.spyOn(TovikSDKManager, 'dev_featureRequest').mockImplementation(async (devId) => ({
    devId,
    info: [{ ...name, attrValue: 'New', status: 0 }],
  }))
  const scenes = [{ sceneId: '1', name: 'New' }]
  const ask = jest
    .spyOn(TovikSDKManager, 'dev_svcCmdsRequest')
    .mockImplementation(
      async (devId) => ({ devId, info: [{ status: 0, content: scenes }] }) as never,
    )

  for (const attrValue of ['New', 'Old']) {
    confirmFeatures({ devId: 'a', featInfos: [{ ...name, attrValue }] })
    // The whole list is one value, compared as JSON, so another name in it counts as a change.
    const list = { endpoint: 1, svcId: '103', attrId: '218', attrValue: [{ name: attrValue }] }
    confirmAttributes({ devId: 'gw', attrsInfo: [list] })
  }
  // Both bursts end at 2000 ms. The name is read at once, the list 10 ms later, as queries are
  // spaced out.
  await jest.advanceTimersByTimeAsync(2100)
  expect(store.getState().devStore.sevmap.a_1?.svcName).toBe('New')
  expect(ask.mock.calls).toEqual([['gw', [expect.objectContaining({ cmdId: '18' })]]])
  jest.useRealTimers()
})

test('values of a full sync are read again if they were also reported just before it', async () => {
  jest.useFakeTimers()
  read.mockClear()
  const ask = jest
    .spyOn(TovikSDKManager, 'dev_svcCmdsRequest')
    .mockImplementation(async (devId) => ({ devId, info: [{ status: 0 }] }) as never)
  // Spying again returns the mock of the previous test, with its calls.
  ask.mockClear()
  const syncFully = (attrId: string, devId: string) =>
    confirmAttributes({
      devId: 'gw',
      attrsInfo: [{ endpoint: 1, svcId: '103', attrId, attrValue: [{ devId, ep: 1 }] }],
    })

  report('40')
  // This sync names only `b`, so the pending report of `a` isn't marked for another read.
  syncFully('30', 'b')
  syncFully('29', 'a')
  await jest.advanceTimersByTimeAsync(2100)
  expect(read).not.toHaveBeenCalled()
  expect(ask).not.toHaveBeenCalled()

  report('50')
  syncFully('30', 'a')
  // Has to come before the sync under '29', which marks only what the burst already holds. The
  // burst belongs to the current gateway, `gw`, chosen in the previous test.
  confirmOnline('a', 0)
  syncFully('29', 'a')
  await jest.advanceTimersByTimeAsync(2100)
  expect(read.mock.calls).toEqual([['a', [level]]])
  expect(ask.mock.calls).toEqual([['gw', [expect.objectContaining({ cmdId: '57' })]]])
  jest.useRealTimers()
})
