/*
 * Checks that `normalizeReplies` brings the varying replies of the native libraries into one form:
 * codes as numbers, ids as text and lists in place of null. Each test wraps a raw reply with
 * `library`, calls one operation and compares what comes out. Both kinds of operations are
 * covered, those that return a promise and those that take a callback.
 */
import { normalizeReplies } from './answers'
import { type BridgeOperations } from './types'

/**
 * Fake bridge in which each operation answers with the same raw `reply`, so a test selects the
 * rules to check by the operation that it calls.
 */
const library = (reply: unknown) =>
  normalizeReplies({
    dev_svcCmdsRequest: async () => reply,
    dev_readAttributesRequest: async () => reply,
    svc_updateSevMap: async () => reply,
    yaokan_getBrandList: async () => reply,
    smartConfig_initApSsid: (...args: unknown[]) =>
      (args.at(-1) as (error: unknown, reply: unknown) => void)(null, reply),
    gw_createTask: async () => reply,
    gw_queryTask: async () => reply,
    gw_toggleHouse: (_: string, callback: (error: unknown, code: unknown) => void) =>
      callback(null, reply),
  } as never as BridgeOperations)

// Each row has a title, the raw reply, the expected device id and the expected statuses. A status
// that is absent or null becomes 0, '-10001' becomes a number, and an unusable one such as `['0']`
// becomes -1. The requested id 'G' fills in for a missing one, but an id in the reply wins, even
// if it is an error code.
test.each([
  ['codes as text', { devId: 'G', info: [{ status: '-10001' }] }, 'G', [-10001]],
  ['a value without a status', { info: [{ content: {} }, { attrValue: 5 }, {}] }, 'G', [0, 0, 0]],
  ['null in place of a list', { devId: 'G', info: [{ content: null }] }, 'G', [0]],
  ['invalid statuses', { info: [{ status: null }, { status: ['0'] }, null] }, 'G', [0, -1, 0]],
  ['an error code in place of the device id', { devId: -20003, info: null }, '-20003', []],
  ['an invalid reply', 'none', 'G', []],
])('%s', async (_, reply, devId, statuses) => {
  const answer = await library(reply).dev_svcCmdsRequest('G', [])
  expect(answer.devId).toBe(devId)
  expect(answer.info.map(({ status }) => status)).toEqual(statuses)
})

// The two operations treat an error differently: creating a task returns the status -5 to the
// caller, whereas querying one with status -1 rejects.
test('a task id without a status means success, and null stands for an empty list', async () => {
  expect(await library({ taskId: 7 }).gw_createTask(1, [], [])).toEqual({ status: 0, taskId: '7' })
  expect(await library({ status: '-5' }).gw_createTask(1, [], [])).toMatchObject({ status: -5 })
  const task = await library({ taskId: 7, triggersInfo: null }).gw_queryTask('7')
  expect(task).toEqual({ taskId: '7', triggersInfo: [], actuatorsInfo: [] })
  await expect(library({ status: -1 }).gw_queryTask('7')).rejects.toThrow()
})

// The rejected reply has a task id as well, so the id alone doesn't prove that a task was found.
// With one action added, the same reply is accepted.
test('a rejected query is not an empty task, but a task with actions may have any status', async () => {
  const rejection = { status: '-10002', taskId: 7 }
  await expect(library(rejection).gw_queryTask('7')).rejects.toThrow()
  const task = await library({ ...rejection, actuatorsInfo: [{ type: 1 }] }).gw_queryTask('7')
  expect(task.actuatorsInfo).toEqual([{ type: 1 }])
})

/**
 * The three differ only in `attrId`, so a value given to the wrong attribute shows up in the
 * result.
 */
const [one, two, three] = ['1', '2', '3'].map((attrId) => ({ endpoint: 1, svcId: '26', attrId }))

// Each row ends with the values expected for the first and the third attribute; the second never
// gets one. The number 3 matches the id '3', even without a `svcId`, and the value 5 becomes '5'.
// An item without ids goes to the first attribute, and one of endpoint 2 matches none.
test.each<[string, object[] | undefined, unknown[]]>([
  [
    'in another order',
    [{ ...three, attrValue: 'c' }, two!, { ...one, attrValue: 'a' }],
    ['a', 'c'],
  ],
  ['without the empty ones', [{ ...three, attrValue: 'c' }], [undefined, 'c']],
  ['with numbers as ids', [{ attrId: 3, endpoint: '1', attrValue: 5 }], [undefined, '5']],
  ['without ids', [{ attrValue: 'a' }], ['a', undefined]],
  ['with further ids', [{ ...one, featureId: 0, attrValue: 'a' }], ['a', undefined]],
  ['of other endpoints', [{ ...one, endpoint: 2, attrValue: 'b' }], [undefined, undefined]],
  ['left out altogether', undefined, [undefined, undefined]],
])('finds attributes by their ids: items %s', async (_, info, [first, third]) => {
  // The answer must have one entry for each requested attribute, in the requested order and with
  // status 0, even if the reply had no item for it.
  const asked = [one!, two!, three!]
  const answer = await library({ info }).dev_readAttributesRequest('G', asked)
  expect(answer.info).toMatchObject([
    { ...one, attrValue: first, status: 0 },
    { ...two, attrValue: undefined, status: 0 },
    { ...three, attrValue: third, status: 0 },
  ])
})

test('normalises the merged reports of the native library', async () => {
  const merged = { type: 'REQ_DEVLIST', pramskey: 'sevlist', pramsValue: { A_1: { zone: 3 } } }
  expect(await library(merged).svc_updateSevMap({}, {})).toMatchObject({
    pramsValue: { A_1: { zone: '3' } },
  })
})

// Four ways to send no list all give an empty array, and three spellings of the flags all give 1
// and 0.
test('flags and lists of other libraries have one form', async () => {
  for (const info of [null, '', undefined, '[]'])
    expect(await library({ info }).yaokan_getBrandList('A', 1, '')).toEqual({ info: [] })
  // Collects the calls of all three rounds, so the comparison at the end also proves that each
  // round called back exactly once.
  const joined = jest.fn()
  for (const [isSuc, isCancelled] of [
    [true, false],
    ['1', '0'],
    ['true', 'false'],
  ])
    library({ result: { isSuc, isCancelled, bssid: 7 } }).smartConfig_initApSsid('', '', '', joined)
  const result = { isSuc: 1, isCancelled: 0, bssid: '7' }
  expect(joined.mock.calls).toEqual(Array(3).fill([null, { result }]))
})

// Nothing is awaited here, so the callback has to be called before `gw_toggleHouse` returns.
test('a callback gets the result code as a number', () => {
  const callback = jest.fn()
  library('0').gw_toggleHouse('G', callback)
  expect(callback).toHaveBeenCalledWith(null, 0)
})
