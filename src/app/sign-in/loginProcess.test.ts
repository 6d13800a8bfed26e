/*
 * Checks how the house that the cloud reports replaces, keeps or clears the one cached in the
 * store. Before each test the store holds house 1 with gateway OLD, and consent is given, as a
 * link is opened only with consent. The tests script the cloud's replies, load or refresh the
 * house on fake timers, and read back the stored house or the arguments of the mocked MQTT
 * connect.
 */
import { TovikSDKManager } from '@/platform/bridge'

import { gwActions, userActions } from '../actions'
import { HttpClient, type CloudReply } from '../cloud'
import { GatewayDataUtil } from '../gateway/gatewayData'
import { gw_initMQTT } from '../gateway/links'
import { NavigationService } from '../navigation/navigationService'
import { store } from '../store'
import { giveConsent } from '../utils/consent'

import { LoginProcessUtil } from './loginProcess'

jest.mock('../gateway/links', () => ({ gw_initMQTT: jest.fn() }))

const access = { mqttInfo: { user: 'U', passwd: 'P', host: 'h', port: 1, protocal: 'ws' } }
const gateway = { deviceId: 'NEW', adminFlag: 1, deviceState: '1' }
const house = { houseId: '2', houseName: 'Lake house', houseRole: 0, houseStatus: 1 }
const inUse = (...houses: unknown[]) => ({ resultCode: 0, data: { houses } })

const known = () => store.getState().gwStore.houseInfo.mainGwId

beforeEach(async () => {
  jest.useFakeTimers()
  await giveConsent()
  store.dispatch(gwActions.REQUEST_HOUSE_CHANGE({ houseId: '1', mainGwId: 'OLD' }))
  jest.spyOn(NavigationService, 'prepare').mockResolvedValue(undefined)
})
afterEach(() => {
  jest.restoreAllMocks()
  jest.useRealTimers()
})

/** Mocks the cloud's replies to requests for the current house, one after the other. */
const answerWith = (...replies: CloudReply[]) =>
  jest
    .spyOn(HttpClient, 'get')
    .mockImplementation(async (path) =>
      path.endsWith('/using') ? replies.shift()! : { resultCode: 0 },
    )

// The last case fails differently from the others: a string has no `every`, so the request throws
// instead of returning an error code.
test.each<[string, CloudReply]>([
  ['an error code', { resultCode: 10601 }],
  ['a house without an id', inUse({ ...house, houseId: '' })],
  ['an invalid gateway', inUse({ ...house, devices: [null] })],
  ['an invalid list of houses', { resultCode: 0, data: { houses: 'x' } }],
])(
  'after %s the cached house stays until the cloud returns the current one',
  async (_, unclear) => {
    answerWith(unclear, unclear, inUse({ ...house, devices: [gateway] }))
    // The copy gives each test its own access object. A retry loop left over from another test
    // then stops, as it runs only while its own object is the latest.
    await LoginProcessUtil.getUsingHouse({ ...access })
    await jest.advanceTimersByTimeAsync(6000)
    expect(known()).toBe('OLD')
    expect(gw_initMQTT).toHaveBeenLastCalledWith('OLD', expect.anything(), expect.anything())

    // The first retry comes after 10 s and gets the second unclear reply. The delay doubles to 20
    // s, so the next retry, at 30 s, gets NEW.
    await jest.advanceTimersByTimeAsync(40_000)
    expect(known()).toBe('NEW')
    expect(gw_initMQTT).toHaveBeenLastCalledWith('NEW', expect.anything(), expect.anything())
  },
)

test('a stale response does not undo a switch of houses', async () => {
  const former = { ...house, houseId: '1', devices: [{ ...gateway, deviceId: 'OLD' }] }
  const ask = answerWith(inUse(former), inUse({ ...house, devices: [gateway] }))
  const isDone = LoginProcessUtil.getUsingHouse({ ...access })
  // The first request is still pending here. Its reply with OLD is dropped, as the store holds
  // another house object by then, and the house is requested again.
  store.dispatch(gwActions.REQUEST_HOUSE_CHANGE({ houseId: '2', mainGwId: 'NEW' }))
  await isDone
  expect(known()).toBe('NEW')
  expect(ask.mock.calls.filter(([path]) => path.endsWith('/using'))).toHaveLength(2)
})

// A missing status becomes NaN, which is not 1, and missing data becomes an empty list. Both mean
// no house, not an error.
test.each([
  [inUse()],
  [inUse({ ...house, houseStatus: 0 })],
  [inUse({ ...house, houseStatus: undefined })],
  [{ resultCode: 0 }],
])('a valid reply without a current house clears the cached one: %j', async (reply) => {
  answerWith(reply)
  await LoginProcessUtil.getUsingHouse({ ...access })
  expect(known()).toBe('')
})

test('a refresh takes the online state from the cloud unless the gateway has just replied', async () => {
  store.dispatch(userActions.loginSuccess({ user: 'anna', uid: '1', token: 'T', secretKey: 'K' }))
  // The gateway id must match the one in the replies, or the refresh would return without storing
  // anything.
  store.dispatch(gwActions.REQUEST_HOUSE_CHANGE({ houseId: '2', mainGwId: 'NEW', gwState: '1' }))
  store.dispatch({ type: 'APP_MQTT_AISLE_CHANGE', connType: 'WAN' })
  const refreshedState = async (deviceState = '0') => {
    answerWith(inUse({ ...house, devices: [{ ...gateway, deviceState }] }))
    await LoginProcessUtil.refresh()
    return store.getState().gwStore.houseInfo.gwState
  }
  const request = jest.spyOn(TovikSDKManager, 'dev_svcCmdsRequest')
  request.mockResolvedValue({ devId: 'NEW', info: [] })
  const load = async () => {
    void GatewayDataUtil.requestGatewayData()
    await jest.advanceTimersByTimeAsync(1)
  }
  await load()
  expect(await refreshedState()).toBe('1')
  store.dispatch(gwActions.update_gw_online_status(false))
  expect(await refreshedState('1')).toBe('1')
  // Ten minutes later the gateway's reply no longer counts, so the cloud's 0 is stored.
  await jest.advanceTimersByTimeAsync(600_000)
  expect(await refreshedState()).toBe('0')

  await load()
  expect(await refreshedState()).toBe('1')
  GatewayDataUtil.forgetLoad()
  expect(await refreshedState()).toBe('0')
})
