/*
 * Checks the action table without a simulated device: the types it covers, the texts of its
 * commands, and the conversion between a form and the command that is sent. Records are built by
 * hand with just the attributes a case needs. `summaryOf` leads from a command to its text, and
 * `saved` sends a command through `actuatorOf` to show that storing it loses nothing.
 */
import { type SvcRecord } from '@/app/store'
import { type SvcId } from '@/app/store/svcType'
import { admitted } from '@/device/filter'

import { actuatorOf } from '../actuators'

import { actionTable } from './actionTable'
import { commandOf, isChosen, describeAction, type Command } from './actionType'
import { commandOfHood, hoodOf } from './rangeHood'
import { commandOfForm, formOf, type Form } from './settings'

/**
 * `more` is spread last, so a case can replace defaults such as the empty `cmds`. The cast is
 * needed because the record is incomplete.
 */
const device = (svcId: string, more: object = {}) =>
  ({ devId: 'a', ep: 1, svcId, state: '1', devType: '', cmds: [], ...more }) as SvcRecord
const summaryOf = (record: SvcRecord, command: Command) =>
  describeAction(actionTable[record.svcId]!, command, record)
const saved = (svcId: SvcId, command: Command) =>
  actuatorOf({
    cellGroup: 'task',
    devId: 'a',
    ep: 1,
    svcId,
    ...command,
    uniquekey: '1',
    delayTime: '0',
  }).actuator
const items = (...pairs: [string, string][]) =>
  pairs.map(([cmdId, cmdValue]) => ({ cmdId, cmdValue }))

const keys = [{ id: 7, name: 'Gate' }]
const songs = [{ key: 3, name: 'Paper Boats', artist: 'Ida' }]
/**
 * Extra attributes for types whose texts or lists depend on them. Type 2 gets command 17 so that
 * it counts as remotely unlockable.
 */
const devices: Partial<Record<SvcId, object>> = {
  2: { cmds: ['17'] },
  50: { attrId1: '0,2,9' },
  51: { attrId1: keys },
  54: { attrId5: keys },
  56: { attrId1: keys },
}

// Both lists are sorted because only their content matters. The first is copied, since `sort`
// would reorder the shared `admitted.task`.
test('the device picker offers exactly the types that have actions', () => {
  expect([...admitted.task].sort()).toEqual(Object.keys(actionTable).sort())
})

test.each(admitted.task)('type %s has commands, and each has a text', (svcId) => {
  const type = actionTable[svcId]!
  const record = device(svcId, devices[svcId])
  const { choices = [], tiles, panel, initialCommand } = type
  const commands = choices.map((choice) => commandOf(choice, record))
  if (tiles) {
    // Takes the first tile without a check, so a type with tiles needs at least one in `devices`.
    const cmdValue = tiles.of(record)[0]!.cmdValue
    commands.push({ cmdId: tiles.cmdId, cmdValue })
  }
  // Passes an empty stored command, as for a new action. It is added after the choices, so that
  // `commands[index]` below still belongs to `choices[index]`.
  const start = initialCommand?.({}, record)
  if (start) commands.push(start)
  // A type without any command is accepted only if it has a panel in which the user can set one.
  expect(commands.length > 0 || !!panel).toBe(true)
  for (const command of commands) expect(summaryOf(record, command)).not.toBe('')
  // The saved command is recognised, so that its choice is selected when the form is opened again.
  choices.forEach((choice, index) => expect(isChosen(choice, commands[index]!)).toBe(true))
})

// The list for type 3 is deliberately out of order: its text still names power, mode, temperature
// and speed in display order. For type 52, level 128 reads 50% in command 4 but 51% inside a
// state, because different functions build the two texts. Type 68 finds its song by key 3, type 83
// by index 0.
test.each<[string, object, Command, string]>([
  ['1', {}, { cmdId: '3', cmdValue: '' }, 'Switch'],
  ['12', {}, { cmdId: '4', cmdValue: '30' }, 'Open 30%'],
  ['45', {}, { cmdId: '4', cmdValue: '{"channelId":"0","state":"1"}' }, 'Cover lens'],
  ['45', {}, { cmdId: '4', cmdValue: 'broken' }, ''],
  ['82', {}, { cmdId: '6', cmdValue: '1,45' }, 'Heat drying on'],
  ['26', { attrId6: [{ id: 3, name: '' }] }, { cmdId: '11', cmdValue: '3' }, 'Run Breathe'],
  ['52', { attrId4: [] }, { cmdId: '11', cmdValue: '3' }, 'Mode deleted'],
  ['52', {}, { cmdId: '4', cmdValue: '128' }, 'Brightness 50%'],
  [
    '52',
    {},
    { cmdId: '12', cmdValue: '{"color":"255,0,16","light":128}' },
    'Brightness: 51% Color value: #FF0010',
  ],
  ['85', {}, { cmdId: '12', cmdValue: '{"cold":"70","warm":"30"}' }, 'Warm: 30% Cool color: 70%'],
  [
    '3',
    { attrId9Range: '0~3' },
    {
      cmdId: '1',
      cmdValue: '1',
      cmdValueList: items(['8', '2'], ['1', '1'], ['3', '26'], ['2', '1']),
    },
    'Open Cool 26℃ Medium wind',
  ],
  [
    '3',
    {},
    { cmdId: '1', cmdValue: '0', cmdValueList: items(['1', '0'], ['13', '1']) },
    'Close Child lock: Open',
  ],
  ['4', {}, { cmdId: '2', cmdValue: '' }, 'Close'],
  ['60', {}, commandOfHood({ isLit: false }), 'Light off'],
  ['68', { attrId4: JSON.stringify(songs) }, { cmdId: '8', cmdValue: '3,9999' }, 'Paper Boats'],
  [
    '83',
    { attrId3: JSON.stringify(songs) },
    { cmdId: '1', cmdValue: '1', cmdValueList: items(['1', '1'], ['7', '0']) },
    'Paper Boats',
  ],
])('type %s with %o: %o reads "%s"', (svcId, more, command, text) => {
  expect(summaryOf(device(svcId, more), command)).toBe(text)
})

// With only the child lock set, the outer command is 1 with "0" although power is unchanged. What
// is sent is the list, which holds just command 13, and the form opens with `isOn` undefined.
test.each<[SvcId, Form, Command]>([
  [
    '3',
    { isOn: true, childLock: false, values: { 2: '1', 3: '26', 8: '2' } },
    {
      cmdId: '1',
      cmdValue: '1',
      cmdValueList: items(['1', '1'], ['2', '1'], ['8', '2'], ['3', '26'], ['13', '0']),
    },
  ],
  [
    '3',
    { childLock: true, values: {} },
    { cmdId: '1', cmdValue: '0', cmdValueList: items(['13', '1']) },
  ],
  ['76', { values: {} }, {}],
  [
    '5',
    { isOn: false, values: {} },
    { cmdId: '1', cmdValue: '0', cmdValueList: items(['1', '0']) },
  ],
  [
    '4',
    { isOn: true, values: { 3: '2', 4: '3' } },
    { cmdId: '1', cmdValue: '', cmdValueList: items(['1', ''], ['3', '2'], ['4', '3']) },
  ],
  ['4', { isOn: false, values: {} }, { cmdId: '2', cmdValue: '' }],
  ['43', { isOn: false, values: {} }, { cmdId: '1', cmdValue: '0' }],
])('type %s set to %o sends %o, and opens as it was set', (svcId, form, command) => {
  const type = actionTable[svcId]!.settings!
  expect(commandOfForm(type, form)).toEqual(command)
  // An empty form gives an empty command, so there is nothing to open again or save.
  if (!command.cmdId) return
  expect(formOf(type, command)).toEqual(form)
  expect(saved(svcId, command)).toMatchObject(command)
})

test('the action of a range hood contains its light only if that is set', () => {
  const strong = { cmdId: '4', cmdValue: '4' }
  // The fan becomes the outer command, while the list starts with power, then fan, then light.
  const command = commandOfHood({ fan: strong, isLit: false })
  expect(command).toEqual({
    ...strong,
    cmdValueList: items(['1', ''], ['4', '4'], ['3', '0']),
  })
  expect(saved('60', command)).toMatchObject(command)
  expect(hoodOf(command)).toMatchObject({ fan: strong, isLit: false })
  // Undefined means that the task leaves the light as it is, which differs from false, where it
  // turns the light off.
  expect(hoodOf(commandOfHood({ fan: strong })).isLit).toBeUndefined()
  expect(commandOfHood({})).toEqual({})
})
