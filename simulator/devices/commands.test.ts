/*
 * Sends each command of the registered service types to a simulated device and checks the status
 * of the reply and the attributes reported after it. Helpers build the rows that several types
 * have in common, and the table collects them by service type id. For each type the test builds a
 * home, compares the table with the type's commands and runs the rows one after another under a
 * fake clock. State carries over from row to row, so moving a row can break the ones after it.
 */
import { serviceTypes } from '.'
import { type AttrReport } from '../../src/platform/bridge/types'
import { type Gateway } from '../gateway/gateway'
import { build } from '../home/build'
import { encodeNetwork } from '../lockWifi'

/**
 * A command as phones send it: its id and value, the attributes that are reported afterwards, and
 * the status of the reply if it isn't 0. All rows of a service type are sent to the same device, in
 * order.
 */
type Row = [cmdId: string, value: unknown, reported?: Record<string, unknown>, status?: 1]

/**
 * For attributes whose exact text doesn't matter, only that some text is reported.
 */
const some = expect.any(String)
/** Encoded Wi-Fi credentials for the camera of a lock, with their length in front. */
function framed(password: string) {
  // Twelve encoded characters would get "12" in front. The network name stays the same, so only
  // the password decides whether the camera joins.
  const encoded = encodeNetwork('Linden', password)
  return `${encoded.length}${encoded}`
}
/**
 * Matches a list with at least one item that has these fields. Further items, and further fields
 * in that item, don't matter.
 */
const has = (item: object) => expect.arrayContaining([expect.objectContaining(item)])
/**
 * Matches a list without such an item. It still has to be a list, so a deleted entry is proved by
 * a report of what remains.
 */
const hasNot = (item: object) => expect.not.arrayContaining([expect.objectContaining(item)])
const json = (item: object) => {
  // Writes the fields as they appear inside JSON text, without the outer braces, so that others
  // may stand before or after them.
  const fields = Object.entries(item).map(
    ([name, value]) => `${JSON.stringify(name)}:${JSON.stringify(value)}`,
  )
  // The fields must follow each other directly and in this order: { channelId: '0', state: '1' }
  // looks for "channelId":"0","state":"1". Types count too, so 30 doesn't match "30".
  return expect.stringContaining(fields.join())
}

/**
 * The fake clock starts here for each test, which makes the times in the table predictable.
 */
const start = new Date(2025, 2, 12, 7, 30)
/**
 * Unix seconds as text, as the timer commands expect them. One hour is far more than the fake time
 * that the rows of a type use up, so no such timer goes off during a test.
 */
const nextHour = String(start.getTime() / 1000 + 3600)
/**
 * The endpoint is a number here, while the bindings report it as the text "2".
 */
const target = { devId: 'other', endpoint: 2, svcId: '1' }
/**
 * For types without commands. They need an entry in the table all the same, or the test fails.
 */
const silent: Row[] = []
/**
 * Three commands without a value. The third expects "1" because the second has just switched the
 * device off, so it shows that the power is toggled.
 */
const power: Row[] = [
  ['1', '', { 1: '1' }],
  ['2', '', { 1: '0' }],
  ['3', '', { 1: '1' }],
]
/**
 * One command whose value is the new state, for types that don't have separate commands for on and
 * off.
 */
const onOff: Row[] = [
  ['1', '1', { 1: '1' }],
  ['1', '0', { 1: '0' }],
]
const appliance: Row[] = [...power, ['4', '', { 3: '0' }], ['7', '', { 2: some, 3: some }]]
/**
 * The row for a position expects status 1 in the reply, unlike the three before it.
 */
const travel: Row[] = [
  ['1', '', { 1: '1', 2: '100' }],
  ['2', '', { 1: '2', 2: '0' }],
  ['3', '', { 1: '3' }],
  ['4', '40', { 2: '40' }, 1],
]

/** Light modes: create, edit, activate, preview, sort and delete. */
function moods(list: string, current: string, id: string, mood: object, look: object): Row[] {
  // `id` is the one the device should give to the new mode, one above the last in its list. The
  // later rows use that mode, so creating it comes first and deleting it last. A preview gets the
  // mode as JSON text and doesn't name a current mode, and sorting with this id alone must put it
  // at number 1.
  return [
    ['7', { name: 'Film', ...mood }, { [list]: has({ id, name: 'Film' }) }],
    ['9', { id, name: 'Night', ...mood }, { [list]: has({ id, name: 'Night' }) }],
    ['11', id, { 1: '1', [current]: id, ...look }],
    ['12', JSON.stringify(mood), { 1: '1', ...look }],
    ['13', [id], { [list]: has({ id, num: 1 }) }],
    ['8', id, { [list]: hasNot({ id }) }],
  ]
}

function keys(list: string, add: string, edit: string, remove: string, press: string): Row[] {
  // Edits and presses key "1", which the device has from the start, and removes it at the end
  // because the rows before need it. Mind the arguments: `remove` comes before `press`, but the
  // rows run the other way round.
  return [
    [add, { name: 'Louder', link: '0' }, { [list]: has({ name: 'Louder' }) }],
    [edit, { id: '1', name: 'Power', link: '2' }, { [list]: has({ id: '1', link: '2' }) }],
    [press, '1', { [list]: has({ id: '1', curs: '1' }) }],
    [remove, '1', { [list]: hasNot({ id: '1' }) }],
  ]
}

function binding(bind: string, marks: string[], device: string, endpoint: string): Row[] {
  // Gives the same mark to each listed attribute: ['2', '3'] with "1" becomes { 2: '1', 3: '1' }.
  const marked = (mark: string) => Object.fromEntries(marks.map((id) => [id, mark]))
  // Binding must set the marks and store the target in two attributes. Unbinding is command 2 in
  // each type that uses this helper, and only the marks are checked after it.
  return [
    [bind, target, { ...marked('1'), [device]: 'other', [endpoint]: '2' }],
    ['2', undefined, marked('0')],
  ]
}
/**
 * Here the targets are sent as a list and expected back as a list, not split into attributes.
 */
const bindsAll: Row = ['6', [target], { 12: [target] }]

/** Camera settings are reported as JSON text. */
const settings = (attributes: Record<string, string>, field = 'state'): Row[] =>
  Object.entries(attributes).map(([cmdId, attrId]) => {
    // The value is "1" for whatever field is named, even for rules, since the camera commands
    // check only that the field is there. The order of the two fields matters, because json()
    // compares them as adjoining text.
    const value = { channelId: '0', [field]: '1' }
    return [cmdId, value, { [attrId]: json(value) }]
  })
/**
 * For commands with the same id as their attribute: same('1', '4') gives { 1: '1', 4: '4' }.
 */
const same = (...ids: string[]) => Object.fromEntries(ids.map((id) => [id, id]))
/**
 * Expects no attribute, since turning the camera changes only its picture. The reply's status is
 * still checked.
 */
const turn: Row = ['7', { channelId: '0', operation: 'move' }]

/**
 * Keys are service type ids. A row without expected attributes checks only the reply. Many rows
 * build on earlier ones: for type 33 the wrong Wi-Fi password comes before the right one, and
 * command 3 reports "1" only because the camera has joined by then. For type 52 the modes leave
 * the brightness at 100, from which one step up gives 125 and one down 100 again.
 */
const table: Record<string, Row[]> = {
  1: [
    ...power,
    ['4', '', { 5: '0' }],
    ['5', '1', { 6: '1' }],
    ['6', '', { 4: some, 5: some }],
    ['7', '0', { 3: '0' }],
  ],
  2: [
    ['1', '246810', { 1: '1' }, 1],
    ['1', '000000', { 14: { type: '2' } }, 1],
    ['2', '123456', { 24: '1' }, 1],
    ['3', ''],
    ['4', { pin: '777777' }, { 16: { type: '1', errCode: '0', keyId: '7' } }, 1],
    ['5', { nick: 'Grandma', newNick: 'Granny' }],
    ['6', { keyId: '5', userId: '', nick: 'Tom' }],
    ['14', { userId: '', nick: 'Tom', sceneId: '1' }],
    ['15', { userId: '', nick: 'Tom' }],
    ['16', { keyId: '5' }],
    ['7', '5', { 16: { type: '3' } }, 1],
    ['10', '0', { 17: '0' }],
    ['11', { start: '2200', end: '0700' }, { 7: '2200-0700' }, 1],
    ['12', '654321', { 16: expect.objectContaining({ errCode: '0' }) }, 1],
    ['13', '', { 18: '3' }],
    ['17', '', { 1: '1' }, 1],
    ['18', '1,1', { 16: { type: '3' } }, 1],
  ],
  3: [
    ...onOff,
    ['2', '2', { 2: '2' }],
    ['3', '26', { 3: '26' }],
    ['7', '1', { 8: '1' }],
    ['8', '3', { 9: '3' }],
    ['13', '1', { 14: '1' }],
    ['14', '', { 17: '' }],
    ['15', nextHour, { 18: nextHour }],
  ],
  4: [
    ['1', '', { 1: '1' }],
    ['2', '', { 1: '0' }],
    ['3', '2', { 2: '2' }],
    ['4', '3', { 3: '3' }],
    ['6', nextHour, { 6: nextHour }],
    ['7', '', { 7: '' }],
  ],
  5: [
    ...onOff,
    ['2', '25', { 2: '25' }],
    ['4', '2', { 11: '2' }],
    ['5', '30', { 6: '30' }],
    ['6', '12', { 7: '12' }],
    ['7', '7', { 8: '1', 9: '7' }],
    ['10', '', { 8: '0' }],
    ['11', '1', { 14: '1' }],
    ['13', nextHour, { 16: nextHour }],
    ['8', '1', { 1: '0', 6: '32', 14: '0' }],
  ],
  6: [['1', '0', { 2: '0' }]],
  7: [['1', '0', { 2: '0' }]],
  8: silent,
  9: [
    ...power,
    ['4', '', { 3: '0' }],
    ['5', '1', { 8: '1' }],
    ['6', '3', { 9: '3' }, 1],
    ['7', '', { 2: some, 3: some }],
  ],
  10: silent,
  11: silent,
  12: [...travel, ['9', '1', { 3: '1' }], ['10', '1', { 4: '1' }]],
  15: silent,
  16: silent,
  19: [['1', '100', { 5: '100' }]],
  22: [
    ['1', '', { 1: '1' }],
    ['2', '', { 1: '2' }],
    ['3', '', { 1: '3' }],
    ['7', '1', { 3: '1' }],
  ],
  23: silent,
  24: [
    ['1', { sceneId: '4', operate: 1 }, { 2: '1', 3: '4' }],
    ['2', undefined, { 2: '0' }],
  ],
  25: [
    ['1', target, { 2: json(target) }],
    ['2', undefined, { 2: '' }],
  ],
  26: [
    ...power,
    ['4', '30', { 1: '1', 2: '30' }],
    ['5', '50', { 2: '50' }],
    ...moods('6', '7', '4', { type: 1, eLight: 20 }, { 2: '20' }),
    ['14', '', { 2: '30' }],
    ['15', '', { 2: '20' }],
  ],
  27: binding('5', ['2', '3'], '4', '5'),
  30: power,
  31: [
    ['2', '2', { 1: '2' }],
    ['1', '', { 1: '0' }],
  ],
  32: [
    ['1', ''],
    ['2', '', { 2: '2' }],
    ['3', '', { 3: '3' }],
    ['4', '2300-0600', { 1: '2300-0600' }, 1],
    ['5', ''],
  ],
  33: [
    ['1', '', { 1: some }, 1],
    ['2', framed('wrong'), { 9: '0' }, 1],
    ['2', framed('Linden2025'), { 2: '1', 9: '1' }, 1],
    ['3', '', { 10: '1' }, 1],
    ['5', { sense: '2', seconds: '15' }, { 5: '2', 6: '15' }, 1],
    ['7', { pir: '2', doorbell: '0' }, { 7: '2', 8: '0' }, 1],
  ],
  34: power,
  35: power,
  36: power,
  37: power,
  38: [...binding('5', ['2', '3'], '4', '5'), bindsAll],
  39: [...binding('5', ['2', '3'], '4', '5'), bindsAll],
  40: appliance,
  41: appliance,
  42: appliance,
  43: [...onOff, ['2', '3', { 2: '3' }], ['3', '5', { 3: '5' }]],
  44: [
    ['2', '2'],
    ['4', '', { 6: some }],
    ['5', ''],
    ['6', { svcname: 'Remote', svcicon: '' }],
  ],
  45: [
    ...settings(same('1', '2', '3', '4', '5', '12', '13', '14', '15', '17', '24', '28', '29')),
    ...settings({ 19: '20' }),
    ...settings({ 20: '21', 22: '23', 23: '23' }, 'sensitive'),
    ...settings({ 21: '22' }, 'mode'),
    ...settings({ 25: '25' }, 'value'),
    ...settings({ 6: '6' }, 'rules'),
    ['4', '{"channelId":"0","state":"0"}', { 4: json({ state: '0' }) }],
    turn,
    ['9', { channelId: '0' }],
    ['16', { channelId: '0' }],
    ['27', '{"channelId":"0","state":"1"}', { 27: '1' }],
    ['18', '', { 18: json({ ssid: 'Linden Street' }) }],
  ],
  46: [
    ...power,
    ['4', '', { 3: '0' }],
    ['5', '0', { 4: '0' }],
    ['6', '3000', { 5: '3000' }],
    ['8', '', { 2: some, 3: some }],
  ],
  47: power,
  48: silent,
  49: [
    ['2', '1', { 2: '1', 3: '1', 5: '2' }],
    ['3', '0', { 3: '0', 5: '1' }],
    ['2', '4', { 2: '4', 5: '4' }],
    ['4', '2', { 4: '2' }],
    ['6', '2', { 6: '2' }],
    ...onOff,
  ],
  50: [
    ['3', '', { 1: some }],
    ['1', '4', { 2: '4' }],
    ['2', '', { 2: '4' }],
  ],
  51: [...keys('1', '1', '2', '3', '5'), ['6', { name: '' }, { 5: some }], ['7', { name: '' }]],
  52: [
    ...power,
    ['4', '128', { 2: '128' }],
    ['5', '1,2,3', { 3: '1,2,3' }],
    ...moods('4', '6', '10', { color: '9,8,7', light: 100 }, { 2: '100', 3: '9,8,7' }),
    ['16', '', { 2: '125' }],
    ['17', '', { 2: '100' }],
  ],
  53: [
    ...power,
    ['4', '128', { 2: '128' }],
    ['5', '40', { 3: '40' }],
    ...moods('4', '5', '10', { temp: '70', light: 100 }, { 2: '100', 3: '70' }),
    ['16', '', { 2: '125' }],
    ['17', '', { 2: '100' }],
  ],
  54: [
    ['3', { channel: 1, status: 1 }, { 2: '1' }],
    ['3', { channel: 2, status: 1 }, { 4: '1' }],
    ...keys('5', '5', '6', '7', '4'),
  ],
  55: silent,
  56: keys('1', '1', '3', '2', '4'),
  57: [['1', '[]', { 1: '[]' }]],
  58: [
    ['1', ''],
    ['2', '2'],
    ['3', '19200,0,8,0', { 1: '19200,0,8,0' }, 1],
    ['4', { format: '1', order: 'A1B2' }, { 2: 'A1B2' }],
  ],
  59: [
    ['1', '1', { 1: '1' }],
    ['2', '0', { 3: '0' }],
  ],
  60: [
    ['1', '', { 1: '1' }],
    ['3', '1', { 2: '1' }],
    ['4', '5', { 3: '5' }],
    ['2', '', { 1: '0' }],
  ],
  61: [
    ['1', '5'],
    ['2', '02#03', { 1: '02', 2: '03' }],
    ['2', '#00', { 1: '02', 2: '00' }],
    ['3', '7'],
  ],
  62: [
    ['1', '1100ff00', { 1: '1100ff00' }],
    ['2', { time: '06:30', enable: '1' }, { 2: has({ id: '2', time: '06:30' }) }],
    ['3', { id: '2', enable: '0' }, { 2: has({ id: '2', time: '06:30', enable: '0' }) }],
    ['4', '2', { 2: hasNot({ id: '2' }) }],
  ],
  63: binding('1', ['2'], '4', '5'),
  64: binding('1', ['2'], '4', '5'),
  65: binding('1', ['2'], '4', '5'),
  68: [
    ...onOff,
    ['2', '', { 1: '1', 2: json({ key: '2' }) }],
    ['3', '', { 2: json({ key: '1' }) }],
    ['4', '1', { 3: '1' }],
    ['5', '', { 4: json({ key: '3' }) }],
    ['6', '30', { 2: json({ seek: 30 }) }],
    ['7', '', { 1: '1', 2: some }],
    ['8', '3,9999', { 2: json({ key: '3' }) }],
    ['9', '', { 5: some }],
    ['10', '100', { 5: '15' }],
  ],
  69: silent,
  70: silent,
  71: silent,
  72: [
    ['1', '1', { 1: '1' }],
    ['2', '25', { 2: '25' }],
    ['3', '60', { 3: '60' }],
    ['4', '10,300', { 6: '10,300' }],
    ['5', '8', { 7: '8' }],
    ['6', '20,200', { 8: '20,200' }],
    ['7', '3', { 9: '3' }],
    ['8', '120', { 10: '120' }],
  ],
  74: [['1', '']],
  75: [
    ...onOff,
    ['2', '2', { 5: '2' }],
    ['3', '25', { 6: '25' }],
    ['4', '2', { 2: '2' }],
    ['4', '1', { 2: '0' }],
    ['5', '1', { 3: '1' }],
    ['6', '12', { 4: '0102' }],
    ['7', '32', { 7: '01010201' }],
    ['8', '0', { 8: '0' }],
    ['9', '1', { 9: '1' }],
    ['11', '1', { 11: '1' }],
    ['13', '18,25', { 13: '18', 14: '25' }],
    ['14', nextHour, { 15: nextHour }],
    ['12', '', { 1: '0', 11: '0' }],
  ],
  76: [
    ...onOff,
    ['2', '25', { 2: '25' }],
    ['3', '1', { 3: '1' }],
    ['4', '2', { 4: '2' }],
    ['5', '30', { 5: '30' }],
    ['6', '2.5', { 6: '2.5' }],
    ['7', '1.5', { 6: '-1.5' }],
    ['8', '1', { 7: '1' }],
    ['9', '0', { 8: '0' }],
    ['10', '0', { 9: '0' }],
    ['11', '1', { 10: '1' }],
    ['12', '7', { 11: '1', 12: '7' }],
    ['13', '5', { 11: '0' }],
    ['14', nextHour, { 13: nextHour }],
    ['15', '', { 1: '0', 6: '0' }],
  ],
  77: [
    ['1', [target], { 3: [target] }],
    ['2', undefined, { 3: [] }],
  ],
  78: binding('1', ['1'], '2', '3'),
  79: [
    ...travel,
    ['7', '', { 4: '0', 5: '0' }],
    ['5', '', { 4: '1' }],
    ['6', '', { 5: '1' }],
    ['8', '9', { 6: '9' }],
    ['9', '0', { 7: '0' }],
    ['12', '1', { 3: '1' }],
  ],
  80: silent,
  81: silent,
  82: [
    ['1', '0', { 1: '0', 5: '2' }],
    ['1', '1', { 1: '1', 5: '1' }],
    ['1', '2', { 1: '2' }],
    ['4', '1', { 4: '1' }],
    ['5', '1,30', { 6: '1,30' }],
    ['6', '1,30', { 7: '1,30' }],
    ['7', '0,0', { 8: '0,0' }],
    ['9', '45', { 9: '45' }],
    ['10', '20', { 10: '20' }],
  ],
  83: [
    ...onOff,
    ['2', '2', { 2: '2' }],
    ['3', '', { 3: some }],
    ['4', { volumeSize: 9, controlType: '1' }, { 4: '9' }],
    ['5', '2', { 5: '2' }],
    ['6', '', { 1: '0', 6: some }],
    ['7', '2', { 1: '1', 6: json({ key: '3' }) }],
    ['8', '', { 4: '9' }],
    ['10', '', { 6: json({ key: '4' }) }],
    ['11', '', { 6: json({ key: '3' }) }],
    ['12', '30'],
    ['9', '4', { 1: '0' }],
  ],
  84: settings(same('4')),
  85: [
    ...power,
    ...moods('4', '5', '2', { cold: '10', warm: '80' }, { 8: '10', 9: '80' }),
    ['14', '1', { 7: '1' }],
    ['15', '30', { 8: '30' }],
    ['16', '70', { 9: '70' }],
    ['17', '1', { 10: '1' }],
  ],
  86: [
    ...power,
    ['4', '255', { 9: '100' }],
    ['5', '1,2,3', { 3: '1,2,3' }],
    ...moods('4', '6', '3', { color: '9,8,7', c: '50' }, { 3: '9,8,7', 8: '50' }),
    ['14', '1', { 7: '1' }],
    ['15', '30', { 8: '30' }],
    ['16', '40', { 9: '40' }],
    ['17', '', { 9: '30' }],
  ],
  88: [['1', '', { 1: some }], ['3', '', { 3: some }], turn, ...settings(same('4', '13', '28'))],
  89: silent,
  98: [['1', '']],
  99: silent,
  103: [
    ['79', '240'],
    ['999', '1'],
  ],
}

/**
 * Built anew in each test and kept here so that afterEach can close it even when an expectation
 * has failed.
 */
let home: Gateway
/**
 * Filled by the publish function of the home and emptied before each row.
 */
let reports: AttrReport[]

// The clock has to be fake before the home is built, so that timers started while building it are
// under the test's control as well.
beforeEach(() => void jest.useFakeTimers({ now: start }))
afterEach(() => {
  // Closes the home while the clock is still fake, as its timers belong to that clock.
  home.close()
  jest.useRealTimers()
})

/**
 * Pairs the text for the test's title with the type itself; test.each passes the two on as
 * separate arguments.
 */
const types = [...serviceTypes.values()].map(
  (type) => [`${type.svcId} ${type.name}`, type] as const,
)

test.each(types)(
  'each command of %s has the effect in its table',
  (_, { svcId, commands, alsoAnswersTo = [] }) => {
    const remotes = [{ svcId: '51' }, { svcId: '51' }]
    home = build({ name: 'Test', floors: [], elsewhere: [{ svcId, more: remotes }] }, 'gateway', {
      // Keeps only reports of changed attributes and drops other events. The `void` discards the
      // number that push returns.
      publish: (event, payload) =>
        void (event === 'svc_attrsChangeCallback' && reports.push(payload as AttrReport)),
      notify: () => undefined,
      dissolve: () => undefined,
      adopt: () => undefined,
      // Two user ids, for commands that deal with the people of a home.
      people: () => ['1000000001', '1000000002'],
    })
    // A Map keeps the order of insertion, and the device under test is the second entry. If there
    // were none, the empty id would match no device.
    const devId = [...home.devices.keys()][1] ?? ''
    const rows = table[svcId] ?? []
    // Compares in both directions: a command without a row fails, and so does a row for a command
    // that the type doesn't have. Sets are used because a command may have several rows.
    expect(new Set(rows.map(([cmdId]) => cmdId))).toEqual(new Set(Object.keys(commands)))
    // Catches a type without commands that isn't in the table; the comparison above would pass, as
    // both sets are empty.
    expect(table).toHaveProperty(svcId)

    // A row that leaves out the last two parts expects no particular attribute and status 0.
    for (const [cmdId, cmdValue, expected = {}, status = 0] of rows) {
      // Without this, a value reported for an earlier row could satisfy the present one.
      reports = []
      // A type that answers to a second service type is addressed by that one, which tests the
      // detour as well.
      const command = { endpoint: 1, svcId: alsoAnswersTo[0] ?? svcId, cmdId, cmdValue }
      const caller = { uid: '', name: '', tell: () => undefined }
      const { info } = home.commands(devId, [command], caller)
      // The id and value are the same on both sides. They are there so that a failure shows which
      // row it belongs to.
      expect({ cmdId, cmdValue, status: info[0]?.status }).toEqual({ cmdId, cmdValue, status })
      // Twenty seconds are enough for the delayed effects of the cameras, which take up to 8, and
      // they finish before the next row starts. The status is checked before this, so it must be
      // in the immediate reply.
      jest.advanceTimersByTime(20_000)
      for (const [attrId, value] of Object.entries(expected)) {
        // Gathers, in order of time, each value that this attribute of the device had in the
        // reports for the row. Other devices and endpoints are left out, since a command may
        // change those too.
        const told = reports
          .filter((report) => report.devId === devId)
          .flatMap(({ attrsInfo }) => attrsInfo)
          .filter((item) => item.endpoint === 1 && item.attrId === attrId)
          .map(({ attrValue }) => attrValue)
        // One matching value among them is enough. An attribute that springs back, such as 27 of
        // the cloud camera, may therefore report "1" first and another value later. An attribute
        // that wasn't reported leaves an empty list and fails.
        expect({ cmdId, attrId, told }).toEqual({
          cmdId,
          attrId,
          told: expect.arrayContaining([value]),
        })
      }
    }
  },
)
