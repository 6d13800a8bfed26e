/*
 * Tests the functions that decide what the control sheet lists, shows and sends, without rendering
 * a component. Each test builds its own records, so none depends on another. The state texts are
 * compared in English, so a changed translation can fail them.
 */
import { type SevMap, type SvcRecord } from '@/app/store'

import { closingTime, viewAfterDrag, isClosing, type Release } from './drag'
import { getStateDes } from './list/serviceState'
import { filterSvcMap } from './list/tileServices'
import { isStarred, starChange } from './list/useStar'
import { neighbour } from './serviceOrder'

/**
 * The defaults describe an online service; a test names only the fields that matter to it.
 */
const service = (fields: Partial<SvcRecord>): SvcRecord => ({
  devId: 'a',
  ep: 1,
  svcId: '1',
  state: '1',
  devType: '',
  ...fields,
})

/**
 * Keys have the form "a_1", so two services with the same device and endpoint would overwrite each
 * other.
 */
const mapOf = (...services: SvcRecord[]): SevMap =>
  Object.fromEntries(services.map((one) => [`${one.devId}_${one.ep}`, one]))

// "late" comes first in the map, so the expected order can only come from sorting. "early" shows
// that a `shortcut` of 0 doesn't hide a service.
test('a tile lists the services of its type and room, sorted; a custom tile only its own', () => {
  const sevmap = mapOf(
    service({ devId: 'late', zone: '5', category: 3, addTime: 2 }),
    service({ devId: 'early', zone: '5', category: 3, addTime: 1, shortcut: 0 }),
    service({ devId: 'curtain', zone: '5', svcId: '12' }),
    service({ devId: 'elsewhere', zone: '6' }),
  )
  const gathered = (tileData?: { tile: number; svcs: { devId: string; ep: number }[] }) =>
    filterSvcMap(sevmap, { tileId: 1, zoneId: '5', tileData }).map(({ devId }) => devId)
  expect(gathered()).toEqual(['early', 'late'])
  expect(gathered({ tile: 1, svcs: [{ devId: 'late', ep: 1 }] })).toEqual(['late'])
})

// The socket comes first despite its name "Z", as the category counts before the name. Within
// category 3 the order is 客厅, 阳台, 主卧, as in pinyin; by character code 主卧 would lead.
test('previous and next go by category and name, and can skip services that have a room', () => {
  const sevmap = mapOf(
    service({ devId: 'socket', category: 2, devName: 'Z', zone: '5' }),
    service({ devId: 'one', category: 3, devName: '客厅', zone: '5' }),
    service({ devId: 'two', category: 3, devName: '阳台', zone: '' }),
    service({ devId: 'three', category: 3, devName: '主卧' }),
  )
  // `neighbour` returns either a record or one of the words "end" and "lost"; this reduces both to
  // a string.
  const from = (devId: string, step: 1 | -1, skips = false) => {
    const next = neighbour(sevmap, { devId, epNum: 1 }, step, skips)
    return typeof next === 'string' ? next : next.devId
  }
  expect(from('socket', 1)).toBe('one')
  expect(from('one', 1)).toBe('two')
  expect(from('three', 1)).toBe('end')
  // Only an empty `zone` counts as having no room here: "two" is found, while "three", which lacks
  // the field, is skipped, so the search from "two" reaches the end.
  expect(from('socket', 1, true)).toBe('two')
  expect(from('two', 1, true)).toBe('end')
  expect(from('socket', -1)).toBe('end')
  expect(from('gone', 1)).toBe('lost')
})

// The limits themselves don't count: -211 passes the limit of -210. A speed of 900 returns to the
// panel in full mode, where the limit is 800, but not in the model mode, where it is 1000.
test.each<[Release, string]>([
  [{ mode: 'full', view: 'ctrl', moved: -211, speed: 0 }, 'setting'],
  [{ mode: 'full', view: 'ctrl', moved: -200, speed: -900 }, 'ctrl'],
  [{ mode: 'model', view: 'ctrl', moved: -20, speed: -1100 }, 'setting'],
  [{ mode: 'full', view: 'setting', moved: 20, speed: 900 }, 'ctrl'],
  [{ mode: 'model', view: 'setting', moved: 20, speed: 900 }, 'setting'],
  [{ mode: 'model', view: 'setting', moved: 211, speed: 0 }, 'ctrl'],
])('a drag that ends with %o shows the view "%s"', (release, view) => {
  expect(viewAfterDrag(release)).toBe(view)
})

test('a long or fast drag down closes the card; the faster the drag, the shorter the animation', () => {
  expect(isClosing({ moved: 270, speed: 1000 })).toBe(false)
  expect(isClosing({ moved: 100, speed: 1200 })).toBe(true)
  // The distance leaves (1000 - 100) / 1000 * 200 = 180 ms, and the speed takes off 200 / 300 * 5
  // = 3.3 ms. At 12,000 it would take off 183.3 ms, hence the 0.
  expect(closingTime({ moved: 100, speed: 1200 })).toBeCloseTo(176.7, 1)
  expect(closingTime({ moved: 100, speed: 12_000 })).toBe(0)
})

// The range decides how a fan's `attrId3` is read, so the rows pair each value with its range. The
// last row shows that offline outranks switched on.
test.each<[Partial<SvcRecord>, string]>([
  [{ svcId: '3', attrId1: '1', attrId2: '1', attrId3: 26 }, 'Cool 26℃'],
  [{ svcId: '12', attrId2: '40' }, 'Open 40%'],
  [{ svcId: '4', attrId1: '1', attrId3: '0', attrId3Range: '0~3' }, 'Auto'],
  [{ svcId: '4', attrId1: '1', attrId3: '4', attrId3Range: '1~5' }, 'Medium-high wind'],
  [{ svcId: '4', attrId1: '1', attrId3: '3', attrId3Range: '0~4' }, '3 Level'],
  [{ svcId: '7', attrId1: '1', attrId2: '0' }, 'Disarmed'],
  [{ svcId: '7', attrId1: '1', attrId2: '1' }, 'Alarm triggered'],
  [{ svcId: '1', attrId1: '1', state: '0' }, 'Offline'],
])('the state text of %o is "%s"', (fields, text) => {
  expect(getStateDes(service(fields)).text).toBe(text)
})

test('the star toggles the shortcut flag for default tiles, and the entry in tileSet for custom ones', () => {
  const kind = { tile: 1, zoneId: '5' }
  const own = { tile: 1_000_001, zoneId: '5' }
  // A device without the `shortcut` attribute can be starred, too.
  expect(starChange(service({}), kind)).toMatchObject({ attrId: '9', attrValue: 1 })
  expect(starChange(service({ shortcut: 1 }), kind)).toMatchObject({ attrId: '9', attrValue: 0 })

  expect(isStarred(service({}), own)).toBe(true)
  // A custom tile without an entry counts as starred, as the check above shows; only false removes
  // the star. The toggle must keep the entries of other tiles.
  const tileSet = '{"5_1000001":false,"6_1":true}'
  expect(isStarred(service({ tileSet }), own)).toBe(false)
  expect(starChange(service({ tileSet }), own)).toMatchObject({
    attrId: '13',
    attrValue: '{"5_1000001":true,"6_1":true}',
  })
})
