import { gwActions } from '../actions'
import { store } from '../store'
import { TovikSDKManager, type SvcCmdsReply } from '@/platform/bridge'

import { createTaskSaver } from './taskSaver'

const content = { triggers: [], actuators: [] }
let calls: string[]
let entryReply: { status: number; content?: unknown }

beforeEach(() => {
  store.dispatch(gwActions.REQUEST_HOUSE_CHANGE({ mainGwId: 'G' }))
  calls = []
  entryReply = { status: 0, content: { iftttId: '7' } }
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

test('a save that got half-way is taken up, not begun anew', async () => {
  const save = createTaskSaver('timer')
  entryReply = { status: -10033 }
  expect(await save(content, {})).toEqual({ status: 'refused', step: 'entry', code: -10033 })
  entryReply = { status: 0, content: { iftttId: '7' } }
  expect(await save(content, {})).toMatchObject({ status: 'saved', taskId: '7' })
  expect(calls).toEqual(['create', '26', 'update 7', '26'])
})

test('nothing counts as saved without the word of the gateway', async () => {
  const save = createTaskSaver('timer', { taskId: '7', taskType: 2 })
  entryReply = { status: 0, content: { iftttId: '8' } }
  expect(await save(content, {})).toMatchObject({ status: 'refused', step: 'entry' })
  jest.mocked(TovikSDKManager.gw_updateTask).mockRejectedValue(new Error('no link'))
  expect(await save(content, {})).toEqual({ status: 'refused', step: 'task', code: -1 })
  expect(calls).toEqual(['update 7', '27'])
})
