import { type DeviceCondition, type TaskTrigger, type TimeCondition } from '@/app/tasks/types'
import {
  groupsOf,
  hasDuplicates,
  repairTimeWindows,
  routineOf,
  triggerOf,
  triggersOf,
  withoutTrigger,
  withTrigger,
  type TriggerGroup,
} from './groups'

const window = { type: 2, startTime: '22:00', deadTime: '06:00' } as TimeCondition
const condition = (devId: string, svcId = '7'): DeviceCondition => ({
  devId,
  endpoint: 1,
  svcId,
  attrId: '1',
  attrValue: '1',
})
const a = condition('a')
const b = condition('G', '103')

const read = (triggers: TaskTrigger[]) => triggers.map(({ type, groupId }) => [type, groupId])

test.each([
  [
    'any of two',
    [a, b],
    false,
    [
      [1, 1],
      [2, 2],
      [5, 2],
    ],
  ],
  [
    'all of two',
    [a, b],
    true,
    [
      [1, 1],
      [2, 2],
      [5, 3],
    ],
  ],
  [
    'one',
    [a],
    false,
    [
      [1, 1],
      [2, 2],
    ],
  ],
])('%s: conditions are converted to groups and back', (_, conditions, needsAll, groups) => {
  const triggers = triggersOf(window, { conditions, needsAll })
  expect(read(triggers)).toEqual(groups)
  expect(routineOf(triggers)).toEqual({ timeWindow: window, conditions, needsAll })
})

test('groups grow at the end and shrink to one empty group', () => {
  const sizes = (groups: TriggerGroup[]) =>
    groups.map(({ groupId, data }) => [groupId, data.length])
  const [first, second] = [triggerOf(a, 1), triggerOf(b, 2)]
  const one = withTrigger(groupsOf([]), first)
  expect(sizes(one)).toEqual([
    [1, 1],
    [2, 0],
  ])
  const two = withTrigger(one, second)
  expect(sizes(two)).toEqual([
    [1, 1],
    [2, 1],
    [3, 0],
  ])
  expect(sizes(withTrigger(two, triggerOf(b, 1)))).toEqual([
    [1, 2],
    [2, 1],
    [3, 0],
  ])
  const left = withoutTrigger(two, second)
  expect(sizes(left)).toEqual([
    [1, 1],
    [2, 0],
  ])
  expect(sizes(withoutTrigger(left, first))).toEqual([[1, 0]])
  expect(sizes(groupsOf([first, second, triggerOf(a, 2)]))).toEqual([
    [1, 1],
    [2, 2],
    [3, 0],
  ])
})

test('only equal conditions count as duplicates, not two of one device', () => {
  expect(hasDuplicates([a, { ...a, endpoint: '1' as never }])).toBe(true)
  expect(hasDuplicates([a, { ...a, attrValue: '0' }, { ...a, endpoint: 11 }])).toBe(false)
})

test('a time window of a single date becomes an all-day one; a single time stays', () => {
  const once = { type: 1, startDate: '2025-03-12', startTime: '08:00' } as const
  const day = { type: 1, groupId: 1, trigger: { ...once, deadTime: '23:59' } } as const
  const moment = { type: 1, groupId: 1, trigger: once } as const
  const week = { type: 1, groupId: 2, trigger: window } as const
  expect(repairTimeWindows([day, moment, week])).toMatchObject([
    { groupId: 1, trigger: { type: 2, startTime: '00:00' } },
    moment,
    week,
  ])
})
