import { TovikSDKEmitter, TovikSDKManager } from '@/platform/bridge'

import { store } from '../store'
import { awaitSleep } from '../utils/async'

import {
  sendToDevice,
  sendToDevices,
  houseCmd,
  NO_ANSWER,
  sendToDeviceWithRetry,
  setDeviceState,
  setDeviceStates,
} from './requests'

const asked = [houseCmd('1'), houseCmd('2', null)] as const
const first = { svcId: '103', cmdId: '1', status: 0 }

test.each([
  ['replies in the order of the commands', { devId: 'G', info: [first, { status: -1 }] }, [0, -1]],
  ['what a reply leaves out has no error', { devId: 'G', info: [first] }, [0, 0]],
  ['the gateway rejects the request', { devId: '-20003', info: [first, first] }, [-20003, -20003]],
  ['another device replies', { devId: 'H', info: [first, first] }, [NO_ANSWER, NO_ANSWER]],
  ['no link', new Error('no link'), [NO_ANSWER, NO_ANSWER]],
])('%s', async (_, reply, statuses) => {
  jest
    .spyOn(TovikSDKManager, 'dev_svcCmdsRequest')
    .mockImplementation(() => (reply instanceof Error ? Promise.reject(reply) : (reply as never)))
  const answers = await sendToDevice('G', ...asked)
  expect(answers.map(({ status }) => status)).toEqual(statuses)
})

test('resends only after a lost link, and only for requests with a retry', async () => {
  const loseLink = async () => {
    TovikSDKEmitter.emit('gw_connectStatusUpdate', { connType: 'WAN', connState: 'DISCONNECT' })
    throw new Error('the link is down')
  }
  const reply = { devId: 'G', info: [first] } as never
  const send = jest.spyOn(TovikSDKManager, 'dev_svcCmdsRequest')
  const statuses = async (ask: typeof sendToDeviceWithRetry) => {
    send.mockClear()
    const [{ status }] = await ask('G', houseCmd('1'))
    return [status, send.mock.calls.length]
  }

  send.mockImplementationOnce(loseLink).mockResolvedValue(reply)
  expect(await statuses(sendToDeviceWithRetry)).toEqual([0, 2])
  send.mockImplementationOnce(loseLink)
  expect(await statuses(sendToDevice)).toEqual([NO_ANSWER, 1])
  send.mockRejectedValueOnce(new Error('no answer'))
  expect(await statuses(sendToDeviceWithRetry)).toEqual([NO_ANSWER, 1])
})

test.each([
  ['once if the link is lost soon', '1', 0, false, 1],
  ['never if the link is lost much later', '1', 9000, false, 0],
  ['never if a later command was answered', '1', 0, true, 0],
  ['never for a valve', '47', 0, false, 0],
  ['never for a circuit breaker', '46', 0, false, 0],
  ['never for a kettle', '42', 0, false, 0],
  ['never for a water heater', '41', 0, false, 0],
  ['never for a pump', '37', 0, false, 0],
])('resends a state command %s', async (_, svcId, wait, isOvertaken, times) => {
  jest.useFakeTimers()
  const send = jest.spyOn(TovikSDKManager, 'dev_svcCmdsRequest').mockReset()
  send.mockResolvedValue({ devId: 'G', info: [first] } as never)
  send.mockImplementationOnce(async () => {
    await awaitSleep(wait)
    if (isOvertaken) await sendToDevice('G', houseCmd('2'))
    send.mockClear()
    TovikSDKEmitter.emit('gw_connectStatusUpdate', { connType: 'WAN', connState: 'DISCONNECT' })
    throw new Error('the link is down')
  })
  store.dispatch({ type: 'REQ_GWCHANGE', houseInfo: { mainGwId: 'G' } })
  const answer = setDeviceStates([{ devId: 'D', endpoint: 1, svcId, cmdId: '1', cmdValue: '' }])
  await jest.advanceTimersByTimeAsync(wait)
  await answer
  expect(send).toHaveBeenCalledTimes(times)
  jest.useRealTimers()
})

const down = { devId: 'D', endpoint: 1, svcId: '82', cmdId: '1', cmdValue: 'down' }
const stop = { ...down, cmdValue: 'stop' }
const valve = { ...stop, devId: 'V', svcId: '47' }

test.each([
  ['a later command to the same device', () => sendToDevice('D', stop), []],
  ['the same by way of the gateway', () => sendToDevices([stop]), []],
  [
    'a later request that is never resent, as it includes a valve',
    () => setDeviceStates([stop, valve]),
    [],
  ],
  ['a later command that is resent too', () => setDeviceState('D', stop), ['down', 'stop']],
  ['a later command to another device', () => sendToDevice('E', stop), ['down']],
])('a resent command never undoes a later one: %s', async (_, pressNext, again) => {
  store.dispatch({ type: 'REQ_GWCHANGE', houseInfo: { mainGwId: 'G' } })
  const send = jest.spyOn(TovikSDKManager, 'dev_svcCmdsRequest').mockReset()
  send.mockRejectedValue(new Error('the link is down'))
  const answers = [setDeviceStates([down]), pressNext()]
  send.mockClear()
  TovikSDKEmitter.emit('gw_connectStatusUpdate', { connType: 'WAN', connState: 'DISCONNECT' })
  await Promise.all(answers)
  expect(JSON.stringify(send.mock.calls).match(/down|stop/g) ?? []).toEqual(again)
})
