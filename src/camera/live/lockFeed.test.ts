/*
 * Runs the lock feed on fake timers with a stubbed account request and a mocked player, then
 * checks the commands and states that come out. The first test goes from registration through
 * calling and the time limit to a retry; the second holds the attributes back until a store update
 * delivers them.
 */
import { HttpClient } from '@/app/cloud'
import { store, type SvcRecord } from '@/app/store'

import { Live } from './feed'
import { openLockFeed } from './lockFeed'

// Each calling tick also sends a command to the lock, so this must be mocked for the ticks to run
// without a device.
jest.mock('@/device/commands', () => ({ sendCommands: jest.fn() }))

const account = { suid: '7', spassword: 'secret', sipDomain: 'here', deviceDomain: 'there' }
const CONNECTED = 7

test('a lock is called until the page gives up; a call ends at its time limit and can be retried', async () => {
  jest.useFakeTimers()
  const request = jest
    .spyOn(HttpClient, 'get')
    .mockResolvedValue({ resultCode: 0, data: account } as never)
  const [send, show] = [jest.fn(), jest.fn()]
  const record = {
    devId: 'Door',
    ep: 3,
    svcId: '33',
    attrId1: 'Cam',
    attrId9: '1',
  } as unknown as SvcRecord
  const feed = openLockFeed({ record, player: { send }, show, isFloating: false })
  const calls = () => send.mock.calls.filter(([command]) => command === 'makeCall').length

  feed.play()
  await jest.advanceTimersByTimeAsync(1000)
  expect(send).toHaveBeenLastCalledWith('registerUserSip', '7', 'secret', 'here')
  expect(request.mock.calls).toEqual([['/iot/v7/user/lock/camera/sip', { deviceId: 'Cam' }]])
  feed.canCall?.()
  jest.advanceTimersByTime(6000)
  // The interval has no immediate first call: 6000 ms at one call per 3000 ms gives 2.
  expect(calls()).toBe(2)
  feed.giveUp?.()
  jest.advanceTimersByTime(60_000)
  expect(calls()).toBe(2)

  feed.onPlayerState(CONNECTED)
  jest.advanceTimersByTime(120_000)
  expect(send).toHaveBeenLastCalledWith('hangUpCamera')
  expect(show).toHaveBeenLastCalledWith(Live.failed)
  // Registration survives the hang-up, so this goes straight to calling and the first call comes
  // after 3000 ms.
  feed.play()
  jest.advanceTimersByTime(3000)
  expect(send).toHaveBeenLastCalledWith('makeCall', 'Cam', 'there')
  feed.stop()
})

test('no error about missing Wi-Fi is shown while the attributes are still loading', async () => {
  jest.useFakeTimers()
  const request = jest
    .spyOn(HttpClient, 'get')
    .mockResolvedValue({ resultCode: 0, data: account } as never)
  // The spy may still hold the first test's request, which would break the count of 0 below.
  request.mockClear()
  const [send, show] = [jest.fn(), jest.fn()]
  const record = { devId: 'Gate', ep: 3, svcId: '33' } as unknown as SvcRecord
  const feed = openLockFeed({ record, player: { send }, show, isFloating: false })
  feed.play()
  await jest.advanceTimersByTimeAsync(2000)
  // 2000 ms is still within the 10,000 ms wait for attributes.
  expect([show, request].map(({ mock }) => mock.calls.length)).toEqual([0, 0])
  const sevlist = { Gate_3: { ...record, attrId1: 'Cam', attrId9: '1' } }
  store.dispatch({ type: 'REQ_DEVLIST', sevlist })
  await jest.advanceTimersByTimeAsync(1000)
  expect(send).toHaveBeenLastCalledWith('registerUserSip', '7', 'secret', 'here')
  feed.stop()
})
