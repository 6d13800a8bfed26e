import { type DevStore, type RoomInfo, type TileRecord } from '@/app/store'

import { tileGroups } from './tileOffer'

const LIGHTS = 1
const MOOD_GROUP = 26_000_001

test('a room also offers the tiles of its sub-rooms, each with the id of its own room', () => {
  const room = (zoneId: string, masterZone = '') => ({
    zoneId,
    masterZone,
    name: zoneId,
    num: zoneId,
  })
  const tiles = [LIGHTS, 3, MOOD_GROUP].map((tile) => ({ tile, num: '' }) as TileRecord)
  const home = {
    roomlist: [room('1'), room('2', '1')] as RoomInfo[],
    floorlist: [],
    tileInfo: { 2: { tiles } },
  } as unknown as DevStore
  const offered = (ofSubRooms?: 'all' | 'moodLights') =>
    tileGroups(home, { ofSubRooms }).map(({ zoneId, tiles }) => [
      zoneId,
      ...tiles.map((one) => `${one.zoneId}_${one.tile.tile}`),
    ])
  const own = ['2', `2_${LIGHTS}`, `2_${MOOD_GROUP}`]
  expect(offered()).toEqual([own])
  expect(offered('moodLights')).toEqual([['1', `2_${MOOD_GROUP}`], own])
  expect(offered('all')).toEqual([['1', ...own.slice(1)], own])
})
