import { TovikSDKEmitter, TovikSDKManager } from '@/platform/bridge'

import { askDevice, houseCmd, NO_ANSWER, reaskDevice } from './requests'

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
  const answers = await askDevice('G', ...asked)
  expect(answers.map(({ status }) => status)).toEqual(statuses)
})

test('what a falling link left in doubt is said again, and nothing else is', async () => {
  const falls = async () => {
    TovikSDKEmitter.emit('gw_connectStatusUpdate', { connType: 'WAN', connState: 'DISCONNECT' })
    throw new Error('the link is down')
  }
  const reply = { devId: 'G', info: [first] } as never
  const send = jest.spyOn(TovikSDKManager, 'dev_svcCmdsRequest')
  const statuses = async (ask: typeof reaskDevice) => {
    send.mockClear()
    const [{ status }] = await ask('G', houseCmd('1'))
    return [status, send.mock.calls.length]
  }

  send.mockImplementationOnce(falls).mockResolvedValue(reply)
  expect(await statuses(reaskDevice)).toEqual([0, 2])
  send.mockImplementationOnce(falls)
  expect(await statuses(askDevice)).toEqual([NO_ANSWER, 1])
  send.mockRejectedValueOnce(new Error('no answer'))
  expect(await statuses(reaskDevice)).toEqual([NO_ANSWER, 1])
})
