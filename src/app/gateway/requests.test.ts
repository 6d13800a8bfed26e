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
  ['every answer in its place', { devId: 'G', info: [first, { status: -1 }] }, [0, -1]],
  ['a missing answer is none', { devId: 'G', info: [first] }, [0, NO_ANSWER]],
  ['an answer without a status is none', { devId: 'G', info: [{}, first] }, [NO_ANSWER, 0]],
  ["the gateway's own refusal", { devId: '-20003', info: [first, first] }, [-20003, -20003]],
  ['somebody else answers', { devId: 'H', info: [first, first] }, [NO_ANSWER, NO_ANSWER]],
  ['no link', new Error('no link'), [NO_ANSWER, NO_ANSWER]],
])('%s', async (_, reply, statuses) => {
  jest
    .spyOn(TovikSDKManager, 'dev_svcCmdsRequest')
    .mockImplementation(() => (reply instanceof Error ? Promise.reject(reply) : (reply as never)))
  const answers = await sendToDevice('G', ...asked)
  expect(answers.map(({ status }) => status)).toEqual(statuses)
})

test('what a falling link left in doubt is said again, and nothing else is', async () => {
  const falls = async () => {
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

  send.mockImplementationOnce(falls).mockResolvedValue(reply)
  expect(await statuses(sendToDeviceWithRetry)).toEqual([0, 2])
  send.mockImplementationOnce(falls)
  expect(await statuses(sendToDevice)).toEqual([NO_ANSWER, 1])
  send.mockRejectedValueOnce(new Error('no answer'))
  expect(await statuses(sendToDeviceWithRetry)).toEqual([NO_ANSWER, 1])
})

test.each([
  ['at once', '1', 0, false, 1],
  ['much later', '1', 9000, false, 0],
  ['after something later was answered', '1', 0, true, 0],
  ['for a valve', '47', 0, false, 0],
  ['for a circuit breaker', '46', 0, false, 0],
  ['for a kettle', '42', 0, false, 0],
  ['for a water heater', '41', 0, false, 0],
  ['for a pump', '37', 0, false, 0],
])('how a device shall be, said again %s', async (_, svcId, wait, isOvertaken, times) => {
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
  ['a key of the same device', () => sendToDevice('D', stop), []],
  ['such a key by way of the gateway', () => sendToDevices([stop]), []],
  ['what is not said again for a valve among it', () => setDeviceStates([stop, valve]), []],
  ['what is said again too', () => setDeviceState('D', stop), ['down', 'stop']],
  ['a key of another device', () => sendToDevice('E', stop), ['down']],
])('a new link does not undo what was pressed last: %s', async (_, pressNext, again) => {
  store.dispatch({ type: 'REQ_GWCHANGE', houseInfo: { mainGwId: 'G' } })
  const send = jest.spyOn(TovikSDKManager, 'dev_svcCmdsRequest').mockReset()
  send.mockRejectedValue(new Error('the link is down'))
  const answers = [setDeviceStates([down]), pressNext()]
  send.mockClear()
  TovikSDKEmitter.emit('gw_connectStatusUpdate', { connType: 'WAN', connState: 'DISCONNECT' })
  await Promise.all(answers)
  expect(JSON.stringify(send.mock.calls).match(/down|stop/g) ?? []).toEqual(again)
})
