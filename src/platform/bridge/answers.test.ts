import { normalizeReplies } from './answers'
import { type BridgeOperations } from './types'

const library = (reply: unknown) =>
  normalizeReplies({
    dev_svcCmdsRequest: async () => reply,
    gw_createTask: async () => reply,
    gw_queryTask: async () => reply,
    gw_toggleHouse: (_: string, callback: (error: unknown, code: unknown) => void) =>
      callback(null, reply),
  } as never as BridgeOperations)

test.each([
  ['codes as text', { devId: 'G', info: [{ status: '-10001' }] }, 'G', [-10001]],
  [
    'a value without a status',
    { info: [{ content: {} }, { attrValue: 5 }, {}] },
    'G',
    [0, 0, undefined],
  ],
  ['null in place of a list', { devId: 'G', info: [{ content: null }] }, 'G', [0]],
  [
    'invalid statuses',
    { info: [{ status: null }, { status: [] }, null] },
    'G',
    [undefined, undefined, undefined],
  ],
  ['an error code in place of the device id', { devId: -20003, info: null }, '-20003', []],
  ['an invalid reply', 'none', 'G', []],
])('%s', async (_, reply, devId, statuses) => {
  const answer = await library(reply).dev_svcCmdsRequest('G', [])
  expect(answer.devId).toBe(devId)
  expect(answer.info.map(({ status }) => status)).toEqual(statuses)
})

test('a task id without a status means success, and null stands for an empty list', async () => {
  expect(await library({ taskId: 7 }).gw_createTask(1, [], [])).toEqual({ status: 0, taskId: '7' })
  expect(await library({ status: '-5' }).gw_createTask(1, [], [])).toMatchObject({ status: -5 })
  const task = await library({ taskId: 7, triggersInfo: null }).gw_queryTask('7')
  expect(task).toEqual({ taskId: '7', triggersInfo: [], actuatorsInfo: undefined })
})

test('a callback gets the result code as a number', () => {
  const callback = jest.fn()
  library('0').gw_toggleHouse('G', callback)
  expect(callback).toHaveBeenCalledWith(null, 0)
})
