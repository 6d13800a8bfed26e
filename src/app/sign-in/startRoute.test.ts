/*
 * Checks how the app reaches the main screens from the start screen, and how it reconnects, when
 * the cloud is slow, silent or refuses. A user with a token is stored before each test, as without
 * one neither function contacts the cloud. Mocks answer the registration and the token check,
 * while fake timers run through the delays and retries.
 */
import { TovikSDKManager } from '@/platform/bridge'
import { network } from '@/platform/network'
import { UI } from '@/ui/overlays'

import { gwActions, userActions } from '../actions'
import { HttpClient } from '../cloud'
import { NavigationService } from '../navigation/navigationService'
import { store } from '../store'
import { giveConsent } from '../utils/consent'

import { LoginProcessUtil } from './loginProcess'
import { leaveStartScreen, reconnectInBackground } from './startRoute'

const mqttInfo = { user: 'U', passwd: 'P', host: 'h', port: 1, protocal: 'ws' }

beforeEach(() => {
  jest.useFakeTimers()
  store.dispatch(userActions.loginSuccess({ user: 'a@b.c', uid: '1', token: 'T', secretKey: 'S' }))
})
afterEach(() => {
  jest.restoreAllMocks()
  jest.useRealTimers()
})

test('reconnects again if the broker rejects the connection while the house is still loading', async () => {
  jest
    .spyOn(HttpClient, 'fetchWithTimeout')
    .mockResolvedValue({ resultCode: 0, data: { terminalId: '7' } })
  const ask = jest
    .spyOn(HttpClient, 'get')
    .mockResolvedValue({ resultCode: 0, data: { state: 0, mqttInfo } })
  // Never resolves, so the house keeps loading. If the reconnect awaited it, the second call below
  // would find one still running and return at once.
  jest.spyOn(LoginProcessUtil, 'getUsingHouse').mockReturnValue(new Promise(() => {}))

  void reconnectInBackground()
  await jest.advanceTimersByTimeAsync(1000)
  expect(ask).toHaveBeenCalledTimes(1)
  void reconnectInBackground()
  // The second call comes less than 60 s after the last reconnect, so it waits 5 s before it asks.
  await jest.advanceTimersByTimeAsync(60_000)
  expect(ask).toHaveBeenCalledTimes(2)
})

test('opens the main screens on a slow connection, on which the first attempt times out', async () => {
  // Without a house id there is no cached house to open, so only the cloud can lead to the main
  // screens.
  store.dispatch(gwActions.REQUEST_HOUSE_CHANGE({}))
  jest.spyOn(HttpClient, 'fetchWithTimeout').mockImplementation(async (...[, , , limit = 0]) => {
    if (limit < 4000) throw new Error('connection timed out')
    return { resultCode: 0, data: { terminalId: '7' } }
  })
  jest.spyOn(HttpClient, 'get').mockResolvedValue({ resultCode: 0, data: { state: 0, mqttInfo } })
  const enter = jest.spyOn(LoginProcessUtil, 'getUsingHouse').mockResolvedValue()

  void leaveStartScreen(true, jest.fn())
  // The first attempt has a limit of 3000 and fails; the next follows 5 s later without that
  // limit.
  await jest.advanceTimersByTimeAsync(10_000)
  expect(enter).toHaveBeenCalledTimes(1)
})

test.each([
  ['rejects the phone', async () => ({ resultCode: 10601 }), 1],
  ['does not reply', () => new Promise<never>(() => {}), 0],
])('opens the cached house over the LAN if the cloud %s', async (_, reply, toasts) => {
  await giveConsent()
  store.dispatch(gwActions.REQUEST_HOUSE_CHANGE({ houseId: 'H', mainGwId: 'G', innerIp: 'I' }))
  let branch = 'AuthLoading'
  // Tracks the mocked navigation. Once Main is open, a further attempt to open the cached house
  // returns before it connects, so the LAN sign-in runs once.
  jest.spyOn(NavigationService, 'isAt').mockImplementation((one) => one === branch)
  jest.spyOn(NavigationService, 'navigate').mockImplementation((one) => void (branch = one))
  jest.spyOn(network, 'state').mockResolvedValue({ type: 'wifi' })
  jest.spyOn(HttpClient, 'fetchWithTimeout').mockImplementation(reply)
  const toast = jest.spyOn(UI, 'Toast').mockReturnValue()
  const enter = jest.spyOn(TovikSDKManager, 'gw_loginLan').mockReturnValue()

  void leaveStartScreen(true, jest.fn())
  await jest.advanceTimersByTimeAsync(30_000)
  expect(branch).toBe('Main')
  expect(enter.mock.calls.map(([uid, ip, gwId]) => [uid, ip, gwId])).toEqual([['1', 'I', 'G']])
  expect(toast).toHaveBeenCalledTimes(toasts)
  // Without a user the background reconnect stops when it next wakes, at most 5 s later, and
  // doesn't run on into another test.
  store.dispatch(userActions.loginOut())
  await jest.advanceTimersByTimeAsync(5000)
})
