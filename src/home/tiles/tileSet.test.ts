/*
 * Checks which tiles of a room are kept, in what order, and which devices each tile selects. The
 * selector tests build a small house in which each device differs in one property that matters for
 * membership. The same device list is then read through tiles with different ids, since the id
 * decides which rules apply.
 */
import { type RootState, type SevMap, type TileRecord, type TileSet } from '@/app/store'

import { makeSelectTileServices } from './services'
import { isHidden, kindOf, tilesOf } from './tileSet'

const tile = (id: number, more: Partial<TileRecord> = {}): TileRecord => ({
  tile: id,
  hide: 0,
  num: '',
  svcs: [],
  ...more,
})

test('tiles are sorted, and invalid records are left out', () => {
  const set = {
    zoneId: '1',
    tiles: [
      tile(3, { num: '2' }),
      tile(9),
      tile(5, { num: '1' }),
      tile(1002),
      tile(1),
      tile(99),
      null,
    ],
    cbTiles: [tile(1_000_001), { tile: 2, hide: true }, tile(1001)],
  }
  const tiles = tilesOf(set as unknown as TileSet)
  // Tiles without `num` come first by default rank, then 5 and 3 by their saved numbers '1' and
  // '2'. The null entry and the unknown kind 99 are dropped.
  expect(tiles.map((one) => one.tile)).toEqual([1, 9, 2, 1001, 1002, 1_000_001, 5, 3])
  expect(tiles.filter((one) => isHidden(one)).map((one) => one.tile)).toEqual([2])
  const withoutHide = { tile: 1, svcs: [] }
  expect([isHidden(withoutHide), isHidden(withoutHide, true)]).toEqual([true, false])
  expect(tilesOf({} as TileSet)).toEqual([])
  // 2003 is divided by 1000 and 1_000_001 by 1_000_000, which gives kinds 2 and 1. 99_000 gives
  // the unknown kind 99.
  expect([2003, 1_000_001, 99, 999, 99_000].map((id) => kindOf(tile(id)))).toEqual([
    2,
    1,
    undefined,
    undefined,
    undefined,
  ])
})

const light = (devId: string, more: object = {}) => ({
  [`${devId}_1`]: { devId, ep: 1, svcId: '1', state: '1', zone: 'z', shortcut: 1, ...more },
})
const stateOf = (sevmap: object) =>
  ({ devStore: { sevmap: sevmap as SevMap } }) as unknown as RootState

test('a tile selects its own devices, and its list keeps its identity until one of them changes', () => {
  const svcs = ['a', 'b', 'c', 'gone'].map((devId) => ({ devId, ep: 1 }))
  const names = (id: number, sevmap: object) =>
    makeSelectTileServices('z', tile(id, { svcs }))(stateOf(sevmap)).map(({ devId }) => devId)
  const house = {
    ...light('a', { addTime: 2, shortcut: '1' }),
    ...light('b', { addTime: 1, shortcut: 0, tileSet: '{"z_1000001":false}' }),
    ...light('c', { addTime: 0, tileSet: 'broken' }),
    ...light('d'),
  }
  // `b` lacks the shortcut, `d` isn't listed in `svcs` and 'gone' has no record. The rest is
  // sorted by `addTime`, 0 before 2.
  expect(names(1, house)).toEqual(['c', 'a'])
  expect(names(1_000_001, house)).toEqual(['c', 'a'])
  // Groups ignore `shortcut`, and the opt-out of `b` names only the group 1000001.
  expect(names(1_000_002, house)).toEqual(['c', 'b', 'a'])
  expect(names(1, { ...house, ...light('c', { zone: 'other' }) })).toEqual(['a'])

  const select = makeSelectTileServices('z', tile(1, { svcs }))
  const first = select(stateOf(house))
  expect(select(stateOf({ ...house, ...light('d', { attrId1: '1' }) }))).toBe(first)
  // The clone has new record objects with equal content, so this passes only thanks to the deep
  // comparison.
  expect(select(stateOf(structuredClone(house)))).toBe(first)
  expect(select(stateOf({ ...house, ...light('a', { attrId1: '1' }) }))).not.toBe(first)
})
