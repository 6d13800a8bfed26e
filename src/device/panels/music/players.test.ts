/*
 * Tests how records of both player types are turned into one common form, and how commands are
 * built from them. Type "68" reports songs with `artist` and `time`, type "83" with `singerName`
 * and `length`.
 */
import { type SvcRecord } from '@/app/store'

import { openingRequests, playModeOf, playerOf, songOf, volumeOf } from './players'

/**
 * The cast allows records that hold only the attributes a test needs.
 */
const player = (svcId: '68' | '83', attributes: object) =>
  ({ svcId, ...attributes }) as unknown as SvcRecord

test('the current song is parsed for both types of players', () => {
  const [onHost, onPanel] = [
    player('68', { attrId2: '{"key":7,"name":"A","artist":"B","time":214,"seek":12}' }),
    player('83', { attrId6: { key: '7', name: 'A', singerName: 'B', length: '00:03:25' } }),
  ]
  expect(songOf(onHost)).toEqual({ key: '7', name: 'A', artist: 'B', length: 214, position: 12 })
  expect(songOf(onPanel)).toEqual({ key: '7', name: 'A', artist: 'B', length: 205, position: 0 })
  expect(songOf(player('83', { attrId6: '{"length":"00:00:00"}' })).length).toBe(60)
  // Unreadable JSON counts as a song without fields; its length is then 1, not 0.
  expect(songOf(player('68', { attrId2: '{broken' }))).toMatchObject({ name: '', length: 1 })
})

test.each([
  ['68', '0', '1'],
  ['68', '2', '0'],
  ['68', undefined, '0'],
  ['83', '3', '1'],
  ['83', '1', '2'],
] as const)('on a player of type %s, play mode %s is followed by %s', (svcId, order, next) => {
  // The code is set in both attributes because type "68" keeps the play mode in 3 and type "83" in
  // 2. An unknown mode has index -1, so the first code follows.
  expect(playModeOf(player(svcId, { attrId3: order, attrId2: order })).next).toBe(next)
})

test('volume is shown in percent and sent in the format of each player', () => {
  const onPanel = player('83', { attrId4: '7', attrId5: '1' })
  // Level 7 of 15 is 46.67 %, rounded down to 46. Sending 46 back gives 46 / 7, rounded up to 7,
  // so the level survives the round trip.
  expect(volumeOf(onPanel)).toBe(46)
  expect(playerOf(onPanel).setVolume(46, onPanel)).toEqual([
    { cmdId: '4', cmdValue: { volumeSize: 7, controlType: '1' } },
    7,
  ])
  // A player has only 16 volume levels, so several percentages are the same level.
  const onHost = playerOf(player('68', {}))
  expect(onHost.setVolume(48, onPanel)).toEqual([{ cmdId: '10', cmdValue: '48' }, 7])
})

test("when the panel opens, it requests the player's state and only missing attributes", () => {
  expect(openingRequests(player('68', {}))).toEqual(['5', '7', '9'])
  // An empty list counts as reported and isn't requested again.
  expect(openingRequests(player('68', { attrId4: '[]', attrId5: '3' }))).toEqual(['7'])
})
