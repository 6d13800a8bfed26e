import { type SceneInfo } from '@/app/store'
import { byName } from '@/app/utils/sortKey'
import { type TaskTrigger } from '@/app/tasks/types'
import { sceneGroups } from '@/app/utils/sceneGroups'

import { needsGroupedEditor } from './openTask'

test('scenes stand by floor and room, those of the whole house before them', () => {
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

test('names sort by their sound', () => {
  expect(byName(['b', '安静', 'Z', '晚安', '9'], (name) => name)).toEqual([
    '9',
    'Z',
    '安静',
    'b',
    '晚安',
  ])
})

test.each([
  ['a window and conditions that must all hold', [1, 2, 3], [1, 2, 2], false],
  ['any of several conditions', [1, 2, 2], [1, 2, 2], true],
  ['two windows, of which one would be lost', [1, 2, 3], [1, 1, 2], true],
  ['nothing but conditions of one group', [1], [2], true],
])('editor for %s', (_, groups, types, wanted) => {
  const triggers = groups.map((groupId, index) => ({ groupId, type: types[index], trigger: {} }))
  expect(needsGroupedEditor(triggers as TaskTrigger[])).toBe(wanted)
})
