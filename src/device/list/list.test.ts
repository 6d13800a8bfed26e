/*
 * Tests the device list without any user interface: records are turned into items by a selector,
 * and the filter, summary, age and search functions run on these items. The items, rooms and
 * groups are built once and shared by the tests, so a test must not modify them. Tests that need
 * other records spread the map into a new one.
 */
import { type RoomInfo, type SevMap, type SvcRecord } from '@/app/store'

import { addedText, createDeviceSelector, newDevices } from './devices'
import { filtered, filterGroups, filterTag, noFilter, withoutRemoved, toggled } from './filter'
import { searchText } from './search'

/**
 * In milliseconds like `Date.now()`, whereas `addTime` is in seconds, hence the divisions by 1000.
 */
const NOW = 1_800_000_000_000

/**
 * By default a device is 90,000 seconds old, just past the limit of 86,400, so it isn't new unless
 * a test overrides `addTime`.
 */
const record = (devId: string, ep: number, more: Partial<SvcRecord> = {}): SvcRecord => ({
  devId,
  ep,
  svcId: '1',
  svcName: `${devId}${ep}`,
  devName: devId,
  devType: 'Aa',
  devOwner: 'G',
  state: '1',
  category: 3,
  zone: 'hall',
  addTime: NOW / 1000 - 90_000,
  ...more,
})
const mapOf = (...records: SvcRecord[]): SevMap =>
  Object.fromEntries(records.map((one) => [`${one.devId}_${one.ep}`, one]))

/**
 * The records cover edge cases: endpoint 2 of the lamp comes before 1 and has no room, the blind
 * has its category as a string, and -80 is the upper limit of a weak signal.
 */
const sevmap = mapOf(
  record('lamp', 2, { zone: '' }),
  record('lamp', 1),
  record('Blind', 1, {
    svcId: '12',
    category: '5' as never,
    state: '0',
    rssi: '-90',
    zone: 'attic',
  }),
  record('gate', 1, { svcId: '103', category: 2, addTime: NOW / 1000 - 60 }),
  record('fresh', 1, { rssi: '-80', addTime: NOW / 1000 - 3601 }),
)
const items = createDeviceSelector()(sevmap)
const rooms = [
  { zoneId: 'hall', name: 'Hall', floorId: '1', num: 1 },
  { zoneId: 'attic', name: 'Attic', floorId: '2', num: 2 },
] as RoomInfo[]
/**
 * Listed against their `num`, so the groups have to be sorted to come out in floor order.
 */
const floorlist = [
  { floorId: '2', name: 'Upper', num: 2 },
  { floorId: '1', name: 'Ground', num: 1 },
]
const groups = filterGroups(items, { gateways: [], floorlist, roomlist: rooms })

/**
 * Gives one inner array per category section, so the expectations check grouping and order
 * together.
 */
const names = (selection: Partial<typeof noFilter>) =>
  filtered(items, { ...noFilter, ...selection }).map(({ data }) => data.map((one) => one.subName))

test('each device is one row, with its endpoints sorted', () => {
  const lamp = items.find(({ subName }) => subName === 'lamp')
  expect(lamp?.services.map(({ ep }) => ep)).toEqual([1, 2])
  // The gateway comes first because category 2 leads the section order; 'fresh' precedes 'lamp' by
  // name within category 3.
  expect(names({})).toEqual([['gate'], ['fresh', 'lamp'], ['Blind']])
})

test.each([
  ['a category', { category: ['5'] }, [['Blind']]],
  ['a room', { room: ['attic'] }, [['Blind']]],
  [
    'conditions, sorted by no room before weak signal',
    { condition: ['3', ''] },
    [['lamp', 'fresh'], ['Blind']],
  ],
  ['a category and a condition', { category: ['3'], condition: ['0'] }, []],
])('filters the list by %s', (_, selection, wanted) => expect(names(selection)).toEqual(wanted))

// The blind is the one device of category 5 and its service is in the attic, so the hall is
// dropped.
test('selecting a category deselects rooms without such services', () => {
  const inHall = { ...noFilter, room: ['hall', 'attic'] }
  expect(toggled(inHall, 'category', '5', items)).toMatchObject({
    category: ['5'],
    room: ['attic'],
  })
})

test('the summary of the filter names floor, room and condition', () => {
  expect(filterTag({ ...noFilter, room: ['attic'], condition: ['0'] }, groups)).toBe(
    'Upper/Attic Offline',
  )
})

// 'gate' is just 60 seconds old but is left out as a gateway. The ages test both sides of each
// limit: 60 is still seconds and 61 is 1 minute, 3600 is 60 minutes and 3601 is 1 hour, while 0 is
// raised to 1.
test('new devices were added in the last 24 hours and are no gateways', () => {
  expect(newDevices(items, NOW).map(({ subName }) => subName)).toEqual(['fresh'])
  expect([0, 60, 61, 3600, 3601].map((age) => parseInt(addedText(age), 10))).toEqual([
    1, 60, 1, 60, 1,
  ])
})

test('a report that changes nothing in the list keeps the identity of its items', () => {
  const select = createDeviceSelector()
  const before = select(sevmap)
  // The new lamp record forces its item to be built again, but `attrId4` isn't part of an item, so
  // the result is deeply equal and the old array is returned.
  const dimmed = { ...sevmap, lamp_1: { ...sevmap.lamp_1!, attrId4: '20' } }
  expect(select(dimmed)).toBe(before)
  const renamed = select({ ...dimmed, Blind_1: { ...sevmap.Blind_1!, devName: 'Shade' } })
  expect(renamed).not.toBe(before)
  // Compares by identity: the items of the other devices must be the same objects as before, even
  // though the array is new.
  expect(renamed.filter((item) => !before.includes(item)).map(({ subName }) => subName)).toEqual([
    'Shade',
  ])
})

test('the search text contains the room in lowercase', () => {
  expect(
    searchText(
      items.find(({ subName }) => subName === 'Blind')!,
      rooms,
    ),
  ).toContain('attic')
})

test('a deleted room is dropped from the filter', () => {
  // The condition is kept because its chip exists in `groups`; 'gone' has no chip there.
  const selection = { ...noFilter, room: ['attic', 'gone'], condition: ['0'] }
  expect(withoutRemoved(selection, groups)).toEqual({ ...selection, room: ['attic'] })
})
