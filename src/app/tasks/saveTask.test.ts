/*
 * Runs the two-step save of a task, and the edit of a single list entry, against a faked SDK and
 * the real store. Before each test the fakes accept writes but fail to load a task, and a test
 * then replaces the replies it is about. A saver keeps state between calls, so the `join`, `save`,
 * `isKept` and `undo` calls on one saver build on each other, and their order matters. Most
 * expectations concern the result or the recorded order of calls.
 */
import { TovikSDKManager, type SvcCmdsReply } from '@/platform/bridge'

import { gwActions } from '../actions'
import { NO_ANSWER } from '../gateway/requests'
import { store } from '../store'

import { changeEntry, createTaskSaver } from './saveTask'

const content = { triggers: [], actuators: [] }
/**
 * Passing this to `createTaskSaver` marks the task as already listed, so a save updates it and its
 * entry instead of creating them. Type 2 fits both timers and security modes.
 */
const stored = (taskId: string) => ({
  taskId,
  taskType: 2,
  triggersInfo: [],
  actuatorsInfo: [],
})
/**
 * SDK calls in order. List commands appear as their bare id: for timers, '25' lists, '26' creates,
 * '27' updates and '28' removes an entry.
 */
let calls: string[]
/**
 * Read at the time of each call, so a test can change the gateway's answer between two saves of
 * the same saver.
 */
let entryReply: { status: number; content?: unknown }

beforeEach(() => {
  // Needed before each test because the saver remembers its gateway when it is created, and the
  // last test leaves the store on house H.
  store.dispatch(gwActions.REQUEST_HOUSE_CHANGE({ mainGwId: 'G' }))
  calls = []
  entryReply = { status: 0, content: { iftttId: '7' } }
  jest.spyOn(TovikSDKManager, 'gw_queryTask').mockRejectedValue(new Error('no link'))
  jest.spyOn(TovikSDKManager, 'gw_createTask').mockImplementation(async () => {
    calls.push('create')
    return { status: 0, taskId: '7' }
  })
  jest.spyOn(TovikSDKManager, 'gw_updateTask').mockImplementation(async (taskId) => {
    calls.push(`update ${taskId}`)
    return { status: 0, taskId }
  })
  jest.spyOn(TovikSDKManager, 'dev_svcCmdsRequest').mockImplementation(async (devId, [cmd]) => {
    calls.push(cmd!.cmdId)
    return { devId, info: [entryReply] } as SvcCmdsReply
  })
})

test('a save that failed between its two steps continues there', async () => {
  const { save } = createTaskSaver('timer')
  entryReply = { status: -10033 }
  expect(await save(content, {})).toEqual({ status: 'refused', step: 'entry', code: -10033 })
  entryReply = { status: 0, content: { iftttId: '7' } }
  expect(await save(content, {})).toMatchObject({ status: 'saved', taskId: '7' })
  // The second save has a task but no list entry yet, so it updates task 7 and creates the entry
  // again. A second 'create' here would mean a duplicate task.
  expect(calls).toEqual(['create', '26', 'update 7', '26'])
})

test('a task counts as saved only if the gateway confirms it', async () => {
  const { save } = createTaskSaver('timer', stored('7'))
  // The reply has status 0 but names entry 8 instead of 7, which must not count as a confirmation.
  entryReply = { status: 0, content: { iftttId: '8' } }
  expect(await save(content, {})).toMatchObject({ status: 'refused', step: 'entry' })
  // Replaces the fake that records calls, so this second attempt is missing from `calls`. As the
  // task can't be loaded either, the timeout stays a refusal.
  jest.mocked(TovikSDKManager.gw_updateTask).mockRejectedValue(new Error('no link'))
  expect(await save(content, {})).toEqual({ status: 'refused', step: 'task', code: NO_ANSWER })
  expect(calls).toEqual(['update 7', '27'])
})

const entry = { iftttId: '7', name: 'A' }

// A reply with status 0 but no content is treated like a timeout. In both cases the list decides:
// an entry with the task's id means saved, an empty list means refused.
test.each([
  ['a timeout', 'exists', undefined, [entry], 'saved'],
  ['a timeout', 'is missing', undefined, [], 'refused'],
  ['a reply without it', 'exists', [{ status: 0 }], [entry], 'saved'],
])('looks for the list entry after %s: it %s', async (_, __, info, list, status) => {
  jest.mocked(TovikSDKManager.dev_svcCmdsRequest).mockImplementation(async (devId, [cmd]) => {
    if (cmd!.cmdId === '26' && !info) throw new Error('no answer')
    const listed = [{ status: 0, content: list }]
    return { devId, info: cmd!.cmdId === '26' ? info : listed } as unknown as SvcCmdsReply
  })
  expect(await createTaskSaver('timer').save(content, { name: 'A' })).toMatchObject({ status })
})

// The task is recreated only if the list was loaded and lacks id 3. Missing content with status 0
// counts as an empty list, but 'invalid' isn't a list, so the outcome is unknown and the refusal
// stands.
test.each([
  [[{ iftttId: '9' }], ['25', 'create', '26']],
  [[{ iftttId: '3' }], ['25']],
  [undefined, ['25', 'create', '26']],
  ['invalid', ['25']],
])(
  'a task that was deleted on another phone is created again, unless the gateway may still list it: %j',
  async (list, made) => {
    jest.mocked(TovikSDKManager.gw_updateTask).mockResolvedValue({ status: -10001, taskId: '3' })
    jest.mocked(TovikSDKManager.dev_svcCmdsRequest).mockImplementation(async (devId, [cmd]) => {
      calls.push(cmd!.cmdId)
      const content = cmd!.cmdId === '25' ? list : { iftttId: '7' }
      return { devId, info: [{ status: 0, content }] } as unknown as SvcCmdsReply
    })
    const { save } = createTaskSaver('timer', stored('3'))
    // A single call means that the saver stopped after looking at the list.
    const isMade = made.length > 1
    expect(await save(content, {})).toMatchObject({ status: isMade ? 'saved' : 'refused' })
    expect(calls).toEqual(made)
  },
)

const delayed = (delayTime: string) => [{ type: 3, actuator: { msg: 'Hello', delayTime } }]
const gatewayHas = (actuatorsInfo: object[]) =>
  jest
    .mocked(TovikSDKManager.gw_queryTask)
    .mockResolvedValue({ ...stored('7'), actuatorsInfo } as never)

// The columns are the delay set here, the delay the gateway has now, the merged delay and whether
// the edits clash. All start from '0': with 9 here and 5 there, 9 wins but is flagged, while 5 on
// both sides is no conflict.
test.each([
  ['only on the other phone', '0', '5', '5', false],
  ['only on this phone', '9', '0', '9', false],
  ['on both, differently', '9', '5', '9', true],
  ['on both in the same way', '5', '5', '5', false],
])('merges edits of a task that were made %s', async (_, own, other, kept, isClash) => {
  const opened = { triggers: [], actuators: delayed('0') } as never
  const { join } = createTaskSaver('timer', {
    ...stored('7'),
    actuatorsInfo: delayed('0'),
  } as never)
  gatewayHas(delayed(other))
  const edited = { triggers: [], actuators: delayed(own) } as never
  expect(await join(opened, edited)).toEqual({
    content: { triggers: [], actuators: delayed(kept) },
    isClash,
  })
})

test.each([
  ['as it was saved here', '5', 'A', true],
  ['with the actions of another phone', '0', 'A', false],
  ['with the name of another phone', '5', 'B', false],
])(
  'checks after a save whether the task was overwritten: the gateway has it %s',
  async (_, delay, name, isKept) => {
    const saving = createTaskSaver('timer', stored('7'))
    await saving.save({ triggers: [], actuators: delayed('5') } as never, { name: 'A' })
    gatewayHas(delayed(delay))
    // The numeric id must still match the task id '7', and the extra `num` is ignored because only
    // the wanted fields are compared.
    entryReply = { status: 0, content: [{ iftttId: 7, name, num: '3' }] }
    expect(await saving.isKept({ name: 'A' })).toBe(isKept)
  },
)

test('what the gateway changes by itself is no edit of somebody else', async () => {
  const lamp = (delayTime: unknown, taskIds: string[]) => [
    { type: 1, actuator: { devId: 'L', taskIds, delayTime } },
  ]
  // Stores the same action as the gateway might return it: fields in another order, the delay as a
  // number and a different task id.
  const stores = (delayTime: number, id: string) =>
    gatewayHas([{ actuator: { delayTime, taskIds: [id], devId: 'L' }, type: 1 }])
  const content = (delay: string) => ({ triggers: [], actuators: lamp(delay, ['1']) }) as never
  const task = { ...stored('7'), actuatorsInfo: lamp('0', ['1']) } as never

  const { join, save, isKept } = createTaskSaver('timer', task)
  stores(0, '2')
  expect(await join(content('0'), content('5'))).toMatchObject({ isClash: false })
  await save(content('5'), {})
  stores(5, '3')
  // The shorter name passes as one that the gateway has cut, since no earlier entry with that same
  // name is known here.
  entryReply = { status: 0, content: [{ iftttId: 7, name: 'Morning' }] }
  expect(await isKept({ name: 'Morning light' })).toBe(true)
})

test.each([
  ['timer', '9'],
  ['security', '7'],
] as const)('a %s whose update returns another id is listed as %s', async (kind, taskId) => {
  jest.mocked(TovikSDKManager.gw_updateTask).mockResolvedValue({ status: 0, taskId: '9' })
  // Carries both id fields, so the entry confirms '9' for a timer, which reads `iftttId`, and '7'
  // for a security mode, which reads `id`.
  entryReply = { status: 0, content: { iftttId: '9', id: '7' } }
  const { save } = createTaskSaver(kind, stored('7'))
  expect(await save(content, {})).toMatchObject({ status: 'saved', taskId })
})

test('a lost rename is not taken for a name that the gateway has cut', async () => {
  const entry = { iftttId: '7', name: 'Morning' }
  jest.mocked(TovikSDKManager.dev_svcCmdsRequest).mockImplementation(async (devId, [cmd]) => {
    if (cmd!.cmdId === '27') throw new Error('no answer')
    return { devId, info: [{ status: 0, content: [entry] }] } as unknown as SvcCmdsReply
  })
  gatewayHas([])
  const { join, save, isKept } = createTaskSaver('timer', stored('7'))
  // Remembers 'Morning' as the name before the write. Without it, the unchanged entry would look
  // like a cut 'Morning light' and the lost rename would pass as saved.
  await join(content, content)
  const wanted = { name: 'Morning light' }
  expect(await save(content, wanted)).toMatchObject({ status: 'refused', code: NO_ANSWER })
  expect(await isKept(wanted)).toBe(false)
})

test('toggling a timer keeps the name that somebody else has just given it', async () => {
  const old = { iftttId: '7', name: 'Old', num: '1', state: '1' }
  let entry = { ...old, name: 'New' }
  jest.mocked(TovikSDKManager.dev_svcCmdsRequest).mockImplementation(async (devId, [cmd]) => {
    // Any command but the listing overwrites `entry` with what was sent and returns it, as a
    // confirming gateway would.
    const content = cmd!.cmdId === '25' ? [entry] : (entry = cmd!.cmdValue as typeof entry)
    return { devId, info: [{ status: 0, content }] } as unknown as SvcCmdsReply
  })
  const { content } = await changeEntry('timer', old, { state: '0' })
  expect(entry).toEqual({ ...old, name: 'New', state: '0' })
  expect(content).toEqual(entry)
})

test('`undo` restores the gateway after a save that failed between its steps', async () => {
  const update = jest.mocked(TovikSDKManager.gw_updateTask)
  gatewayHas(delayed('0'))
  const old = createTaskSaver('timer', stored('7'))
  // Loads the version with the delayed action, which `undo` must prefer to the empty one passed to
  // the saver.
  await old.join(content, content)
  entryReply = { status: -10033 }
  await old.save(content, {})
  await old.undo()
  expect(update).toHaveBeenLastCalledWith('7', '', 2, [], delayed('0'))

  // The editor of security modes passes in the task that it has loaded, and doesn't call `join`.
  const mode = createTaskSaver('security', { ...stored('9'), actuatorsInfo: delayed('3') } as never)
  await mode.save(content, {})
  await mode.undo()
  expect(update).toHaveBeenLastCalledWith('9', '', 2, [], delayed('3'))
  calls = []

  const made = createTaskSaver('timer')
  await made.save(content, {})
  entryReply = { status: 0 }
  await made.undo()
  // The first `undo` removes the unlisted task and ends the half-done state, so the second sends
  // nothing.
  await made.undo()
  expect(calls).toEqual(['create', '26', '28'])

  const left = createTaskSaver('timer')
  entryReply = { status: -10033 }
  await left.save(content, {})
  // After the switch, `undo` must not send '28', as the same id may belong to another task in
  // house H.
  store.dispatch(gwActions.REQUEST_HOUSE_CHANGE({ mainGwId: 'H' }))
  await left.undo()
  expect(calls).toEqual(['create', '26', '28', 'create', '26'])
})
