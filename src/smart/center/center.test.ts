import { gwActions } from '@/app/actions'
import { store, type SceneInfo, type TimeTask } from '@/app/store'
import { byName } from '@/app/utils/sortKey'
import { type TaskTrigger } from '@/app/tasks/types'
import { sceneGroups } from '@/app/utils/sceneGroups'
import { TovikSDKManager } from '@/platform/bridge'

import { editTimer, needsGroupedEditor } from './openTask'

test('scenes are grouped by floor and room, those of the whole house first', () => {
  const scene = (name: string, num: string, zoneId = '') =>
    ({ sceneId: name, name, num, zoneId }) as SceneInfo
  const groups = sceneGroups({
    scenelist: [
      scene('c', '10', 'attic'),
      scene('b', '9', 'attic'),
      scene('gone', '1', 'x'),
    ].concat(scene('hall', '1', 'hall'), scene('all', '5')),
    roomlist: [
      { zoneId: 'attic', name: 'Attic', floorId: '2', num: 1 },
      { zoneId: 'hall', name: 'Hall', floorId: '1', num: 7 },
    ],
    floorlist: [
      { floorId: '1', name: 'Ground', num: 1 },
      { floorId: '2', name: 'Upper', num: 2 },
    ],
  })
  expect(groups.map(({ title, scenes }) => [title, ...scenes.map(({ name }) => name)])).toEqual([
    ['Visible to all', 'all'],
    ['', 'gone'],
    ['Ground/Hall', 'hall'],
    ['Upper/Attic', 'b', 'c'],
  ])
})

test('Chinese names are sorted by pronunciation', () => {
  expect(byName(['b', '安静', 'Z', '晚安', '9'], (name) => name)).toEqual([
    '9',
    'Z',
    '安静',
    'b',
    '晚安',
  ])
})

test.each([
  ['a time window and AND-ed conditions', [1, 2, 3], [1, 2, 2], false],
  ['OR-ed conditions', [1, 2, 2], [1, 2, 2], true],
  ['two time windows, of which one would be lost', [1, 2, 3], [1, 1, 2], true],
  ['conditions without a time window', [1], [2], true],
])('editor for %s', (_, groups, types, wanted) => {
  const triggers = groups.map((groupId, index) => ({ groupId, type: types[index], trigger: {} }))
  expect(needsGroupedEditor(triggers as TaskTrigger[])).toBe(wanted)
})

test('a task that loads slowly does not open in another house', async () => {
  const enter = (mainGwId: string) => store.dispatch(gwActions.REQUEST_HOUSE_CHANGE({ mainGwId }))
  const timer = { iftttId: '2', name: 'Evening', state: '1' } as TimeTask
  const actuatorsInfo = [{ type: 3, actuator: { msg: 'Good evening', delayTime: '0' } }]
  const opening = { open: jest.fn(), showError: jest.fn() }
  jest.spyOn(TovikSDKManager, 'gw_queryTask').mockResolvedValue({
    taskId: '2',
    taskType: 2,
    triggersInfo: [],
    actuatorsInfo,
  } as never)
  for (const next of ['town', 'cottage']) {
    enter('town')
    const loaded = editTimer(timer, opening)
    enter(next)
    await loaded
    expect(opening.open).toHaveBeenCalledTimes(1)
  }
  expect(opening.showError).not.toHaveBeenCalled()
})
