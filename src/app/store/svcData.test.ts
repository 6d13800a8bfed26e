/*
 * Drives the real store with reports while spies stand in for the native bridge and `fetch`, and
 * checks what the background requests leave in the state. A dispatch only starts those requests,
 * so each test lets fake time pass with `settle` before it looks at the results. The store
 * outlives a single test, which is why the tests of new services reset the device map with
 * REQ_DEVLIST before a device appears.
 */
import { TovikSDKManager } from '@/platform/bridge'

import { appActions, devActions, gwActions } from '../actions'

import { onServiceAppeared, store } from '.'

const { dispatch, getState } = store
/**
 * The async variant also lets promises continue between timers, which the chain of awaited replies
 * needs.
 */
const settle = () => jest.advanceTimersByTimeAsync(50)

beforeEach(() => jest.useFakeTimers())
// Leftover timers must run while the clock is still fake and the spies are in place, or work of
// one test would reach the next.
afterEach(async () => {
  await jest.runAllTimersAsync()
  jest.restoreAllMocks()
  jest.useRealTimers()
})

describe('a new service', () => {
  const appear = () =>
    dispatch(
      devActions.request_devOnline({ devId: 'A', type: 'L1', isOnline: 1, services: { 1: '4' } }),
    )
  const values = [
    { endpoint: 1, svcId: '4', attrId: '2', attrValue: '70' },
    { endpoint: 1, svcId: '4', attrId: '10', attrValue: '5' },
  ]

  beforeEach(() => {
    dispatch({ type: 'REQ_DEVLIST', sevlist: {} })
    // `requestService` asks for exactly two features, 6 and 9, so the length check gives ranges to
    // that request alone; others get an empty list. Attribute 12 has an empty range.
    jest.spyOn(TovikSDKManager, 'dev_featureRequest').mockImplementation(async (devId, items) => ({
      devId,
      info: items
        .filter(({ attrId }) => attrId === '6' && items.length === 2)
        .map((item) => ({ ...item, attrValue: { 10: '0-9', 2: '0-100', 12: '' } })),
    }))
  })

  test('is passed to the listeners, and its attributes and their ranges are loaded', async () => {
    const read = jest
      .spyOn(TovikSDKManager, 'dev_readAttributesRequest')
      .mockResolvedValue({ devId: 'A', info: values })
    const listener = jest.fn()
    const subscription = onServiceAppeared(listener)
    appear()
    await settle()
    subscription.remove()
    expect(listener).toHaveBeenCalledWith(
      expect.objectContaining({ devId: 'A', ep: 1, devType: 'L1' }),
    )
    // The ids are sorted as numbers; sorted as text, they would be 10, 12, 2. Attribute 12 is read
    // despite its empty range, but gets no `attrId12Range`.
    expect(read.mock.calls[0]![1].map(({ attrId }) => attrId)).toEqual(['2', '10', '12'])
    expect(getState().devStore.sevmap.A_1).not.toHaveProperty('attrId12Range')
    expect(getState().devStore.sevmap.A_1).toMatchObject({
      attrId2: '70',
      attrId2Range: '0-100',
      attrId10: '5',
      attrId10Range: '0-9',
    })
  })

  test.each([
    ['another device replies', 'B', '4'],
    ['the endpoint has changed its type meanwhile', 'A', '12'],
  ])('is stored without attributes if %s', async (_, devId, svcId) => {
    // The record is swapped while the read is pending, so the check after the await has to notice
    // it. With B, the type stays 4 and only the reply's `devId` differs.
    jest.spyOn(TovikSDKManager, 'dev_readAttributesRequest').mockImplementation(async () => {
      const record = { ...getState().devStore.sevmap.A_1!, svcId }
      dispatch({ type: 'REQ_DEVLIST', sevlist: { A_1: record } })
      return { devId, info: values }
    })
    appear()
    await settle()
    expect(getState().devStore.sevmap.A_1).toMatchObject({ svcId })
    expect(getState().devStore.sevmap.A_1).not.toHaveProperty('attrId2')
  })
})

test.each([
  ['the main gateway', 'main', '2'],
  ['a child gateway', 'child', '1'],
])(
  'the security mode of the house comes only from its main gateway: %s appears',
  async (_, devId, mode) => {
    // The main gateway must be known before the device appears, because its id is compared with
    // that of the replying device.
    dispatch(gwActions.REQUEST_HOUSE_CHANGE({ houseId: 'h', mainGwId: 'main' }))
    dispatch({ type: 'REQ_DEVLIST', sevlist: {} })
    // Starts from a mode other than the reported 2, so that an ignored report is visible as an
    // unchanged 1.
    dispatch({ type: 'GW_SECURITY_STATUS', securityStatus: '1' })
    const item = { endpoint: 1, svcId: '103', attrId: '28', attrValue: '2' }
    const ranges = { ...item, featureId: '8', attrId: '6', attrValue: { 28: '1|2|3', 31: '0|1' } }
    jest.spyOn(TovikSDKManager, 'dev_featureRequest').mockResolvedValue({ devId, info: [ranges] })
    jest
      .spyOn(TovikSDKManager, 'dev_readAttributesRequest')
      .mockResolvedValue({ devId, info: [item, { ...item, attrId: '31', attrValue: '0' }] })
    dispatch(
      devActions.request_devOnline({ devId, type: 'G', isOnline: 1, services: { 1: '103' } }),
    )
    await settle()
    expect(getState().gwStore.gwSecurityStatus).toBe(mode)
  },
)

test('loads the tokens of all cameras, and initialises their SDK with the first one', async () => {
  jest.spyOn(global, 'fetch').mockImplementation(async (url) => {
    // Takes the camera's id from either address: `deviceId=C` for the play token, `devices/C` for
    // the access token. One reply holds both tokens, and each request picks its own.
    const [, devId] = /(?:deviceId=|devices\/)(\w+)/.exec(String(url))!
    const data = { playToken: `play ${devId}`, extData: { token: `access ${devId}` } }
    return new Response(JSON.stringify({ resultCode: '0', data }))
  })
  const init = jest.spyOn(TovikSDKManager, 'lc_SDKinit')
  const item = { hash: '', flag: 1, attrs: [] }
  // A language other than `cn` selects server 2 and passes false to the SDK.
  dispatch(appActions.get_cur_language('en'))
  dispatch({
    type: 'REPORTATTRS',
    data: {
      action: 'REPORT_ATTRLIST',
      gwID: 'G',
      res: [
        { ...item, devId: 'C', ep: 1, svcId: '45' },
        { ...item, devId: 'D', ep: 1, svcId: '45' },
        { ...item, devId: 'E', ep: 1, svcId: '84' },
      ] as never,
    },
  })
  await settle()
  expect(getState().appState).toMatchObject({
    lcCameraServer: '2',
    lcCameraTokenData: {
      lc_playToken_C: 'play C',
      lc_accessToken_C: 'access C',
      lc_playToken_D: 'play D',
      lc_accessToken_D: 'access D',
    },
  })
  // C's access token arrives first and sets `lcCameraServer`; D's finds it set and returns before
  // the initialisation.
  expect(init.mock.calls).toEqual([['access C', false]])
})
