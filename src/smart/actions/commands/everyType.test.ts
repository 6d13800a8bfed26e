/*
 * Runs stored actions on a simulated device of each type and checks that the text shown to the
 * user agrees with the state that results. A row passes through `listOfTask`, is described, is
 * converted back by `actuatorOf` and is then run by the home's engine. The rows of one type share
 * one device, so each starts from the state that the previous one left, and their order matters.
 * Time is simulated too, and has to be advanced before the attributes are read.
 */
import { ranges, commandsOf } from '../../../../simulator/gateway/features'
import { build } from '../../../../simulator/home/build'
import { type SvcRecord } from '@/app/store'
import { type SvcId } from '@/app/store/svcType'
import { lan_str } from '@/i18n'

import { actuatorOf, listOfTask } from '../actuators'
import { type DeviceRow } from '../rows'

import { actionTable } from './actionTable'
import { isChosen, describeAction, type Command } from './actionType'
import { formOf } from './settings'

/**
 * Stored action with its expected results: `text` describes the action, and `shows` contains the
 * device's attributes after the action has run. `text` is empty if the stored state is unreadable:
 * otherwise it would describe the default values that the parser returns.
 */
type Action = [
  cmdId: string,
  cmdValue: string,
  text: string,
  shows: Record<string, unknown>,
  ...list: [cmdId: string, cmdValue: string][],
]

const off = { 1: '0' }
const on = { 1: '1' }
/**
 * The values "1" and "0" are there to show that they make no difference to the text. The toggle
 * ends in "on" only because the row before it has switched the device off.
 */
const plain: Action[] = [
  ['1', '', 'Open', on],
  ['2', '1', 'Close', off],
  ['3', '0', 'Switch', on],
]
/**
 * The unreadable state has no text and changes nothing: the device is still on from the row
 * before.
 */
const light: Action[] = [...plain, ['1', '100', 'Open', on], ['12', 'broken', '', on]]
/**
 * Types 12 and 79 use this same array, and the test recognises it by identity to allow time for
 * the movement. A copy would get the short wait.
 */
const travel: Action[] = [
  ['1', '100', 'Open', { 1: '1', 2: '100' }],
  ['4', '30', 'Open 30%', { 2: '30' }],
  ['2', '0', 'Shutdown', { 1: '2', 2: '0' }],
  ['3', '1', 'Stop', { 1: '3' }],
]
/**
 * The result appears in attribute 2 here, not in attribute 1.
 */
const guard: Action[] = [
  ['1', '0', 'Disarm', { 2: '0' }],
  ['1', '1', 'Arm', { 2: '1' }],
]
const camera = (state: string) => `{"channelId":"0","state":"${state}"}`

/**
 * Keyed by type; every type in `actionTable` needs an entry. In type 3, setting 26℃ leaves
 * attribute 1 at "0", since the row before switched the device off and a temperature doesn't
 * switch it on. Its last row has the outer value "0", yet power stays "1", because only the list
 * with command 13 is sent.
 */
const actions: Record<string, Action[]> = {
  1: plain,
  2: [['17', '', 'Unlock', on]],
  3: [
    ['1', '1', 'Open', on],
    ['2', '2', 'Heat', { 2: '2', 1: '1' }],
    ['1', '0', 'Close', off],
    ['3', '26', '26℃', { 3: '26', 1: '0' }],
    ['1', '1', 'Open Cool 25℃', { 1: '1', 2: '1', 3: '25' }, ['3', '25'], ['1', '1'], ['2', '1']],
    ['1', '0', 'Child lock: Open', { 1: '1', 14: '1' }, ['13', '1']],
  ],
  4: [
    ['1', '1', 'Open', on],
    ['2', '0', 'Close', off],
    ['1', '', 'Open Medium wind', { 1: '1', 3: '2' }, ['1', ''], ['4', '2']],
  ],
  5: [
    ['1', '1', 'Open', on],
    ['2', '25', '25℃', { 1: '1', 2: '25' }],
    ['1', '0', 'Close', off],
    ['1', '1', 'Open 28℃', { 1: '1', 2: '28' }, ['1', '1'], ['2', '28']],
  ],
  6: guard,
  7: guard,
  9: plain,
  12: travel,
  22: [
    ['1', '1', 'Open', on],
    ['2', '0', 'Shutdown', { 1: '2' }],
    ['3', '5', 'Stop', { 1: '3' }],
  ],
  26: [...light, ['4', '30', 'Brightness 30%', { 1: '1', 2: '30' }]],
  31: [
    ['2', '1', 'Burglar alarm', on],
    ['1', '1', 'Remove alarm', off],
    ['2', '2', 'Fire alarm', { 1: '2' }],
  ],
  32: [['5', '1', 'Ring', {}]],
  34: plain,
  35: plain,
  36: plain,
  37: plain,
  40: plain,
  41: plain,
  42: plain,
  43: [
    ['1', '1', 'Open', on],
    ['2', '3', 'Strong', { 1: '1', 2: '3' }],
    ['1', '0', 'Close', off],
    ['1', '1', 'Open Sleep', { 1: '1', 2: '1' }, ['1', '1'], ['2', '1']],
  ],
  45: [['4', camera('1'), 'Cover lens', { 4: expect.stringContaining('"state":"1"') }]],
  46: plain,
  47: plain.slice(0, 2),
  49: [
    ['2', '1', 'Smart auto', { 2: '1', 3: '1' }],
    ['2', '4', 'Recharging', { 2: '4' }],
    ['1', '0', 'Close', off],
  ],
  50: [['1', '4', 'Karaoke', { 2: '4' }]],
  51: [['5', '1', 'Power', {}]],
  52: [...light, ['4', '128', 'Brightness 50%', { 1: '1', 2: '128' }]],
  53: light,
  54: [['4', '1', 'Garage door', {}]],
  56: [['4', '1', 'Projector on', {}]],
  60: [
    ['1', '1', 'Open', on],
    ['4', '4', 'Strong', { 3: '4' }],
    ['3', '1', 'Light on', { 2: '1' }],
    ['2', '1', 'Close', off],
    ['3', '1', 'Light on', { 2: '1' }, ['3', '1']],
  ],
  61: [['3', '2', 'Tinker', { 3: '2' }]],
  68: [
    ['1', '1', 'Play', on],
    ['1', '0', 'Pause', off],
    ['8', '2,1', 'Paper Boats', { 1: '1', 2: expect.stringContaining('Paper Boats') }],
  ],
  75: [
    ['1', '1', 'Open', on],
    ['2', '2', 'Cool', { 1: '1', 5: '2' }],
    ['1', '0', 'Close', off],
  ],
  76: [
    ['1', '1', 'Open', on],
    ['2', '25', '25℃', { 1: '1', 2: '25' }],
    ['1', '0', 'Close', off],
  ],
  79: travel,
  82: [
    ['1', '0', 'Down', { 1: '0' }],
    ['5', '1,45', 'Air drying on', { 6: '1,45' }],
  ],
  83: [
    ['1', '1', 'Play', on],
    ['1', '0', 'Pause', off],
    ['7', '1', 'Paper Boats', { 1: '1', 6: expect.stringContaining('Paper Boats') }],
    ['2', '3', 'Shuffle', { 2: '3' }],
  ],
  85: light,
  86: light,
}

/**
 * Builds a home whose only planned device has the given type. The callbacks do nothing, as the
 * test reads the results from the service itself.
 */
function homeWith(svcId: string) {
  const plan = { name: 'Test', floors: [], elsewhere: [{ svcId }] }
  const none = () => undefined
  const home = build(plan, 'gateway', {
    ...{ publish: none, notify: none, dissolve: none, adopt: none, people: () => [] },
  })
  const service = [...home.services()].find(({ type }) => type.svcId === svcId)!
  return { home, service }
}

// Has to happen before the home is built, so that timers started while it is set up are simulated
// as well.
beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test.each(Object.keys(actionTable) as SvcId[])(
  'the text of each action of type %s matches the state that the device then has',
  (svcId) => {
    // Makes a type without rows fail with a clear message, before the loop tries to read them.
    expect(actions).toHaveProperty(svcId)
    const { home, service } = homeWith(svcId)
    const type = actionTable[svcId]!
    const { devId } = service.device
    for (const [cmdId, cmdValue, text, shows, ...list] of actions[svcId]!) {
      // Rebuilt for each action, because the previous one may have changed the attributes. Values
      // become `attrId1`, `attrId2` and so on, and ranges become `attrId1Range`, the names that
      // the action types read.
      const record = {
        ...{ devId, ep: service.ep, svcId, cmds: commandsOf(service) },
        ...Object.fromEntries(
          Object.entries(service.shown).map(([id, value]) => [`attrId${id}`, value]),
        ),
        ...Object.fromEntries(
          Object.entries(ranges(service)).map(([id, range]) => [`attrId${id}Range`, range]),
        ),
      } as unknown as SvcRecord
      const cmdValueList = list.map(([id, value]) => ({ cmdId: id, cmdValue: value }))
      const stored = { devId, endpoint: service.ep, svcId, cmdId, cmdValue, delayTime: '0' }
      // Spreading a length of 0 adds nothing, so a row without a list has no `cmdValueList` at
      // all.
      const [row] = listOfTask([
        { type: 1, actuator: { ...stored, ...(list.length && { cmdValueList }) } },
      ]) as [DeviceRow]
      const command: Command = row

      expect(describeAction(type, command, record)).toBe(text)
      // If `describe` gives no text, the text has to be the label of the first choice that
      // matches.
      const chosen = type.choices?.find((choice) => isChosen(choice, command))
      if (chosen && type.describe?.(command, record) === undefined)
        expect(lan_str(chosen.label)).toBe(text)

      home.engine.run([actuatorOf(row) as never], { kind: 'person', name: '' })
      // A curtain needs up to 15 simulated seconds to reach its position; 100 ms is enough for the
      // other types.
      jest.advanceTimersByTime(travel === actions[svcId] ? 15_000 : 100)
      // Reads only the attributes named in `shows`; changes to others are not checked.
      const shown = Object.fromEntries(Object.keys(shows).map((id) => [id, service.read(id)]))
      expect(shown).toEqual(shows)
      // Undefined if the type has no settings or the action leaves power unchanged. Otherwise the
      // power switch in the form has to agree with attribute 1.
      const isOn = type.settings && formOf(type.settings, command).isOn
      if (isOn !== undefined) expect(service.get('1')).toBe(isOn ? '1' : '0')
    }
    home.close()
  },
)
