/*
 * Checks how reports travel from a dispatch through the workers' queue into the store, either
 * merged by the app or handed to the native library. A native merge that stays unanswered holds up
 * the queue, which lets the tests pile up reports and then release, cancel or time them out. Fake
 * timers control the delays, and the floor list shows whether a native result was stored.
 */
import { TovikSDKManager, type OnlineReport } from '@/platform/bridge'

import { devActions, gwActions } from '../actions'

import { store } from '.'

const { dispatch } = store
const sevmap = () => store.getState().devStore.sevmap
const cancel = () => dispatch({ type: 'CANCEL_PRE_LOAD_SAGA_TASKS' })

/**
 * Only builds the action; the caller dispatches it. By default it is attribute 1 of a switch,
 * which the app merges itself.
 */
const push = (devId: string, attrValue: string, svcId = '1', attrId = '1') =>
  devActions.request_updatesvcAttributes({
    devId,
    attrsInfo: [{ endpoint: 1, svcId, attrId, attrValue }],
  })

const online = (devId: string, services: OnlineReport['services'] = { 1: '1' }) =>
  devActions.request_devOnline({ devId, type: 'L1', isOnline: 1, services })

/**
 * Report of the gateway's own service, which the native library merges. In these tests the library
 * is mocked: it replies only when the test calls `answerAll`.
 */
const gatewayReport = () => push('G', '1', '100')
let answers: (() => void)[]
/**
 * `splice(0)` empties the list before the promises resolve, so each is answered once and later
 * requests wait for another call.
 */
const answerAll = () => answers.splice(0).forEach((answer) => answer())

beforeEach(() => {
  jest.useFakeTimers()
  answers = []
  const merged = { type: 'REQ_FLOORLIST', pramskey: 'floorlist', pramsValue: [{ floorId: '7' }] }
  // The promise stays pending until its entry in `answers` is called. Its result holds one floor,
  // so `floors()` is 1 exactly when such a result was stored.
  jest
    .spyOn(TovikSDKManager, 'svc_updateSevMap')
    .mockImplementation(() => new Promise((resolve) => answers.push(() => resolve(merged))))
  dispatch({ type: 'REQ_DEVLIST', sevlist: {} })
  dispatch({ type: 'REQ_FLOORLIST', floorlist: [] })
})

// The cancel comes first, so that running the remaining timers doesn't merge reports that a test
// left in the queue.
afterEach(async () => {
  cancel()
  await jest.runAllTimersAsync()
  jest.restoreAllMocks()
  jest.useRealTimers()
})

/**
 * One millisecond lets the queue proceed but stays far below the 800 ms and 15 s delays tested
 * below.
 */
const settle = () => jest.advanceTimersByTimeAsync(1)
const floors = () => store.getState().devStore.floorlist.length

test('merges reports one by one, in the order of their arrival', async () => {
  dispatch(gatewayReport())
  dispatch(online('A'))
  dispatch(push('A', '0'))
  dispatch(push('A', '1'))
  await settle()
  // The unanswered gateway report is first in the queue, so even the reports about A must wait.
  expect(sevmap()).toEqual({})
  answerAll()
  await settle()
  expect(floors()).toBe(1)
  // Values 0 and 1 were reported in this order, so the later 1 must remain.
  expect(sevmap().A_1).toMatchObject({ svcId: '1', state: '1', attrId1: '1' })
})

test('stores a new device at once, and its names when they are loaded', async () => {
  const named = { devId: 'A', info: [{ endpoint: 1, featureId: '8', attrId: '1' }] }
  // The single rejection hits the first request, which is for B, as B is dispatched first. Later
  // requests for B stay pending.
  const ask = jest
    .spyOn(TovikSDKManager, 'dev_featureRequest')
    .mockRejectedValueOnce(new Error('no answer'))
    .mockImplementation((devId, [first]) => {
      // D gets a reply whose item has no `attrValue`, which counts as a refusal. A gets its name
      // only if the request starts with attribute 4.
      if (devId === 'D') return Promise.resolve({ ...named, devId })
      return devId === 'A' && first?.attrId === '4'
        ? Promise.resolve({ ...named, info: [{ ...named.info[0]!, attrValue: 'Lamp' }] })
        : new Promise(() => {})
    })
  dispatch(online('B', { 1: '1' }))
  dispatch(online('D'))
  dispatch(online('A'))
  dispatch(push('C', '1'))
  await settle()
  // All four are stored although names are still pending. The order of the keys is the order of
  // arrival.
  expect(Object.keys(sevmap())).toEqual(['B_1', 'D_1', 'A_1', 'C_1'])
  await jest.advanceTimersByTimeAsync(1000)
  expect(sevmap().A_1).toMatchObject({ state: '1', svcName: 'Lamp' })
  // Requests that fail, are rejected or time out are sent again.
  const asked = (id: string) =>
    ask.mock.calls.filter(([devId, refs]) => devId === id && refs.length > 2).length
  // Requests with two items load ranges, so `asked` leaves them out. B was repeated after its
  // failure, D after its reply without a value.
  expect([asked('B'), asked('D')]).toEqual([2, 2])
  await jest.advanceTimersByTimeAsync(25_000)
  // B's second request got no reply at all, so only its timeout leads to a third.
  expect(asked('B')).toBe(3)
})

test('stores consecutive attribute reports in one batch', async () => {
  const changes = jest.fn()
  dispatch(gatewayReport())
  for (let count = 0; count < 50; count++) dispatch(push(`L${count}`, '1'))
  await settle()
  // Subscribes after the dispatches, because each of those would also notify the listener.
  const stop = store.subscribe(changes)
  answerAll()
  await settle()
  stop()
  expect(Object.keys(sevmap())).toHaveLength(50)
  // One change stores the native result, the other all 50 lights together.
  expect(changes).toHaveBeenCalledTimes(2)
})

test('a cancel drops the current merge and the queue, but not later reports', async () => {
  dispatch(gatewayReport())
  dispatch(push('B', '1'))
  await settle()
  // At this point the native merge is pending and B waits behind it.
  cancel()
  dispatch(push('C', '1'))
  answerAll()
  await settle()
  expect(Object.keys(sevmap())).toEqual(['C_1'])
  // The native library answered after the cancel, so its floor must not be stored.
  expect(floors()).toBe(0)
})

test('a full sync of the attributes sets the security mode, also before the services arrive', async () => {
  // A full sync carries no `svcId`, so the mode has to be recognised without the type of the
  // service.
  const attrs = [{ attrId: '28', attrValue: '2' }]
  const res = [{ devId: 'G', ep: 1, flag: 1, hash: '', attrs }]
  const data = { action: 'REPORT_ATTRLIST', res, gwID: 'G' }
  dispatch({ type: 'REPORTATTRS', data } as never)
  await settle()
  expect(store.getState().gwStore.gwSecurityStatus).toBe('2')
})

test('only the main gateway reports the security mode of the house', async () => {
  dispatch(gwActions.REQUEST_HOUSE_CHANGE({ houseId: 'h', mainGwId: 'G' }))
  dispatch(push('G', '1', '103', '28'))
  // The child reports last, so its 3 would win if the sender weren't checked. Its own record still
  // keeps the value.
  dispatch(push('child', '3', '103', '28'))
  await settle()
  expect(store.getState().gwStore.gwSecurityStatus).toBe('1')
  expect(sevmap().child_1).toMatchObject({ attrId28: '3' })
})

test('a merge by the native library times out after 15 s', async () => {
  dispatch(gatewayReport())
  dispatch(push('B', '1'))
  // Ends just before the limit; the next 2 ms cross it and release B. The answer after that comes
  // too late to add a floor.
  await jest.advanceTimersByTimeAsync(14_999)
  expect(sevmap()).toEqual({})
  await jest.advanceTimersByTimeAsync(2)
  answerAll()
  await settle()
  expect(Object.keys(sevmap())).toEqual(['B_1'])
  expect(floors()).toBe(0)
})

test('an invalid report or a rejected native merge does not affect other reports', async () => {
  jest.spyOn(TovikSDKManager, 'svc_updateSevMap').mockRejectedValue(new Error('refused'))
  // This report has no room data and the next one has a number in place of a list. B, queued
  // behind them and the rejected merge, must still be stored.
  dispatch(devActions.request_updatesvcroom({ devId: 'A' } as never))
  dispatch({
    type: 'REPORTATTRS',
    data: { action: 'REPORT_FEATURESLIST', res: 5 as never, gwID: 'G' },
  })
  dispatch(push('G', '1', '100'))
  dispatch(push('B', '1'))
  await settle()
  expect(Object.keys(sevmap())).toEqual(['B_1'])
})

test("the native library merges reports that include an item of the gateway's own services", async () => {
  const native = jest.spyOn(TovikSDKManager, 'svc_updateSevMap').mockResolvedValue({
    type: 'REQ_FLOORLIST',
    pramskey: 'floorlist',
    pramsValue: [{ floorId: '1' }],
  })
  // Alone, this item would be merged by the app. The second item, of service 103, sends the whole
  // report to the native library.
  const own = { endpoint: 1, svcId: '1', attrId: '1', attrValue: '1' }
  const report = { devId: 'G', attrsInfo: [own, { ...own, svcId: '103', attrId: '250' }] }
  dispatch(devActions.request_updatesvcAttributes(report))
  await settle()
  expect(native).toHaveBeenCalledWith(
    expect.objectContaining({ devStore: expect.anything() }),
    report,
  )
  // Still empty, since the app must not merge the first item on its own as well.
  expect(sevmap()).toEqual({})
  expect(store.getState().devStore.floorlist).toMatchObject([{ floorId: '1' }])
})

describe('a burst of room changes', () => {
  const change = (zoneId: string) => push('G', { operate: 1, zoneId } as never, '103', '13')
  let native: jest.SpyInstance

  beforeEach(() => {
    // Replaces the pending mock of the outer `beforeEach` with one that replies at once. Each test
    // then starts with a change of room 1 waiting.
    native = jest
      .spyOn(TovikSDKManager, 'svc_updateSevMap')
      .mockResolvedValue({ type: 'REQ_ROOMLIST', pramskey: 'roomlist', pramsValue: [] })
    dispatch(change('1'))
  })

  test('merges only the last one, after 800 ms', async () => {
    await jest.advanceTimersByTimeAsync(500)
    dispatch(change('2'))
    // The second change restarts the delay: 500 + 799 = 1299 ms after the first one, nothing has
    // been merged yet.
    await jest.advanceTimersByTimeAsync(799)
    expect(native).not.toHaveBeenCalled()
    await jest.advanceTimersByTimeAsync(2)
    expect(native).toHaveBeenCalledTimes(1)
    expect(native.mock.calls[0][1].attrsInfo[0].attrValue.zoneId).toBe('2')
  })

  test('a cancel drops all of them', async () => {
    cancel()
    await jest.advanceTimersByTimeAsync(1000)
    expect(native).not.toHaveBeenCalled()
  })

  test('a removed room is merged at once, and older changes are dropped', async () => {
    // Waiting 1000 ms passes the moment when the older change would have been merged, so a single
    // call means that it was dropped.
    dispatch(push('G', { operate: '3', zoneId: '1' } as never, '103', '13'))
    await jest.advanceTimersByTimeAsync(1000)
    expect(native).toHaveBeenCalledTimes(1)
  })

  test('older changes are also dropped if the list of rooms was reloaded', async () => {
    const res = { type: 'REQ_ROOMLIST', pramskey: 'roomlist', pramsValue: [{ zoneId: '5' }] }
    dispatch({ type: 'REPORTATTRS', data: { action: 'houseList', res } })
    await jest.advanceTimersByTimeAsync(1000)
    // A late merge would also put the mock's empty list in place of the reloaded room 5.
    expect(native).not.toHaveBeenCalled()
    expect(store.getState().devStore.roomlist).toMatchObject([{ zoneId: '5' }])
  })
})
