/*
 * Tests the functions that order, group, convert and check a task's actions, without rendering
 * anything. Most list cases start from one fixture of four rows and compare a short text made by
 * `read`, so that a failure shows the whole order. As they share that fixture, the functions must
 * return new lists and leave their input unchanged.
 */
import { type TaskActuator } from '@/app/tasks/types'
import {
  delayText,
  listErrorOf,
  fromOrder,
  groupsOf,
  insertByDelay,
  withDelay,
  without,
  withPicked,
} from './actionList'
import { actuatorOf, listOfTask, storedActuatorsOf } from './actuators'
import { type ActionRow, type DeviceRow } from './rows'

/**
 * The key also serves as `devId`, so rows with different keys are different devices unless `more`
 * says otherwise: `row('b', '5', { devId: 'a' })` is a second action for device a.
 */
const row = (uniquekey: string, delayTime: string, more: Partial<DeviceRow> = {}): ActionRow => ({
  cellGroup: 'task',
  devId: uniquekey,
  ep: 1,
  svcId: '1',
  cmdId: '1',
  uniquekey,
  delayTime,
  ...more,
})

/** The list as text, with the delay before its rows: "0: b a, 60: c". */
const read = (list: ActionRow[]) =>
  groupsOf(list)
    .map(({ delayTime, rows }) => `${delayTime}: ${rows.map((one) => one.uniquekey).join(' ')}`)
    .join(', ')

/**
 * Two groups of two rows, already sorted by delay, so that a group can be split, emptied or
 * merged.
 */
const list = [row('a', '0'), row('b', '0'), row('x', '60'), row('y', '60')]

// Merging 60 into 0 gives "y x a b", with the moved rows reversed, whereas a move to the unused
// delay 90 keeps "a b" in order.
test.each([
  [
    'an edited row goes to the top of its group',
    insertByDelay(list, row('b', '0')),
    '0: b a, 60: x y',
  ],
  [
    'a new delay creates a group, sorted by delay',
    insertByDelay(list, row('a', '5')),
    '0: b, 5: a, 60: x y',
  ],
  ['the longest delay comes last', insertByDelay(list, row('a', '90')), '0: b, 60: x y, 90: a'],
  ['an emptied group is removed', without(without(list, 'a'), 'b'), '60: x y'],
  ['a group keeps its rows when its delay changes', withDelay(list, '0', '90'), '60: x y, 90: a b'],
  [
    'a group merges into the top of one with the same delay',
    withDelay(list, '60', '0'),
    '0: y x a b',
  ],
  ['the same delay changes nothing', withDelay(list, '60', '60'), '0: a b, 60: x y'],
])('%s', (_, result, wanted) => expect(read(result)).toBe(wanted))

// The inner call adds one message above x, and the outer call adds another above both. So `others`
// holds the first message, which has lost its mark, and x.
test('picked actions are added at the top without a delay, and only the latest are marked as new', () => {
  const pick = { cellGroup: 'message', msg: 'Hello' } as const
  const [first, ...others] = withPicked(withPicked([row('x', '60')], [pick]), [pick])
  expect(first).toMatchObject({ msg: 'Hello', delayTime: '0', isnew: true })
  expect(others.map(({ isnew }) => !!isnew)).toEqual([false, false])
  // Rows are found by their key, so picking the same action twice must still give two keys.
  expect(others[0]!.uniquekey).not.toBe(first!.uniquekey)
})

// A row belongs to the nearest header above it. In the first order b lies between x and y and gets
// 60 s; in the second nothing follows header 0, so that group disappears.
test('a dropped row gets the delay of its new group, and an emptied group is removed', () => {
  expect(read(fromOrder(list, ['delay 0', 'a', 'delay 60', 'x', 'b', 'y']))).toBe('0: a, 60: x b y')
  expect(read(fromOrder(list, ['delay 0', 'delay 60', 'a', 'b', 'x', 'y']))).toBe('60: a b x y')
})

// Minutes don't roll over into hours: 43259 s is 720 × 60 + 59. This is also the longest delay
// that the wheels of the action sheet offer.
test.each([
  ['0', '00:00'],
  ['75', '01:15'],
  ['43259', '720:59'],
])('%s s reads %s', (delay, text) => expect(delayText(delay)).toBe(text))

// One action of each kind. The message has its delay as a number, which must land in the same
// group as the text '60'.
test('a stored task is grouped by delay, and converts back unchanged', () => {
  const stored: TaskActuator[] = [
    {
      type: 1,
      actuator: {
        devId: 'AC',
        endpoint: 2,
        svcId: '3',
        cmdId: '1',
        cmdValue: '1',
        cmdValueList: [{ cmdId: '3', cmdValue: '24' }],
        delayTime: '60',
      },
    },
    { type: 2, actuator: { sceneId: '7', delayTime: '0' } },
    { type: 3, actuator: { msg: 'Hi', delayTime: 60 as never } },
    { type: 4, actuator: { ptype: '2', pid: '9', state: '0', delayTime: '0' } },
  ]
  const rows = listOfTask(stored)
  expect(groupsOf(rows).map(({ delayTime, rows: { length } }) => [delayTime, length])).toEqual([
    ['0', 2],
    ['60', 2],
  ])
  // Sorts the fields and then the actions, so that neither order counts. The key array also
  // filters nested objects; `cmdId` and `cmdValue` inside `cmdValueList` are kept because the
  // actuator has fields of the same names.
  const texts = (actuators: TaskActuator[]) =>
    actuators.map((one) => JSON.stringify(one.actuator, Object.keys(one.actuator).sort())).sort()
  // Within a delay, the action stored later comes first: types 2 and 4 at 0 s become 4, 2, and
  // types 1 and 3 at 60 s become 3, 1.
  expect(rows.map((one) => actuatorOf(one).type)).toEqual([4, 2, 3, 1])
  // The delay comes back as text. The expected data is adjusted only after the conversion above
  // has seen the number.
  stored[2]!.actuator.delayTime = '60'
  expect(texts(rows.map((one) => actuatorOf(one)))).toEqual(texts(stored))
})

// By default, the empty value list, `taskIds` and the extra `added` field are dropped.
// 'changedTimer' keeps `taskIds` for the device action.
test('stored actions are sent back in the format of their editor', () => {
  const lamp = { devId: 'L', delayTime: '0', endpoint: 1, svcId: '1', cmdId: '1', cmdValue: '' }
  const stored = [
    { type: 1, actuator: { ...lamp, cmdValueList: [], taskIds: ['5'], added: 1 } },
    { type: 2, actuator: { sceneId: '7', delayTime: '0', taskIds: ['6'] } },
    { type: 9, actuator: { unknown: 1 } },
  ] as never
  // The same in both formats: the scene loses its `taskIds`, and the action of unknown type 9 is
  // passed on as it is.
  const others = [{ type: 2, actuator: { sceneId: '7', delayTime: '0' } }, stored[2]]
  expect(storedActuatorsOf(stored)).toEqual([{ type: 1, actuator: lamp }, ...others])
  expect(storedActuatorsOf(stored, 'changedTimer')).toEqual([
    { type: 1, actuator: { ...lamp, type: 1, taskIds: ['5'], cmdValueObj: {} } },
    ...others,
  ])
})

/**
 * Each of these rows switches the same task '7', so that two of them conflict if their delays
 * match.
 */
const timer = (uniquekey: string, delayTime: string): ActionRow => ({
  cellGroup: 'smart',
  smartId: '7',
  ptype: '1',
  taskState: '1',
  uniquekey,
  delayTime,
})

// A target may occur again at another delay, but not twice at the same one. The endpoint case has
// different endpoints and delays whose digits, joined without a separator, both read 110, and it
// must not count as a duplicate.
test.each([
  ['a device without a command', [row('a', '0', { cmdId: undefined })], 'unset'],
  ['one device twice at a time', [row('a', '5'), row('b', '5', { devId: 'a' })], 'sameDevice'],
  [
    'endpoint 1 at 10 s, 11 at 0 s',
    [row('a', '10'), row('b', '0', { devId: 'a', ep: 11 })],
    undefined,
  ],
  ['one timer twice at a time', [timer('a', '0'), timer('b', '0')], 'sameTask'],
  ['one timer at two times', [timer('a', '0'), timer('b', '5')], undefined],
])('%s', (_, rows, fault) => expect(listErrorOf(rows)).toBe(fault))
