/*
 * Checks how a room's lists become sections, and how edited sections become the changes to send.
 * One small house is edited with the same helpers throughout, and the results are compared as
 * plain data, without a store or gateway.
 */
import { type DevStore } from '@/app/store'

import { reorder, mapEntries, sceneChanges, sceneOrder, sectionsOf, tileChanges } from './sections'

const tile = (id: number, hide = 0) => ({ tile: id, hide, num: '', svcs: [] })
/**
 * zoneCtrl '1' makes a scene shown in its room, '0' hidden.
 */
const scene = (sceneId: string, zoneId: string, zoneCtrl = '1') => ({
  sceneId,
  name: sceneId,
  icon: '',
  num: 0,
  favorites: '1',
  state: '3',
  zoneId,
  zoneCtrl,
})

/**
 * Room 2 belongs to room 1 through masterZone, so its tiles appear there as a section. The scene
 * 'other' lies in room 9 and must not.
 */
const house = {
  roomlist: [
    { zoneId: '1', name: 'Hall', floorId: 'f', num: 0 },
    { zoneId: '2', name: 'Wardrobe', floorId: 'f', num: 1, isSub: '1', masterZone: '1' },
  ],
  scenelist: [scene('mine', '1'), scene('other', '9'), scene('mine 2', '1', '0')],
  tileInfo: {
    1: { zoneId: '1', tiles: [tile(1), tile(9, 1)] },
    2: { zoneId: '2', tiles: [tile(2)] },
  },
} as unknown as DevStore

const sent = (sections: ReturnType<typeof sectionsOf>) =>
  tileChanges(sections).map(({ command }) => [command.cmdId, command.cmdValue])

test('a save sends changed visibility, and the order of sections that were sorted', () => {
  const sections = sectionsOf(house, '1')
  expect(sections.map(({ title }) => title)).toEqual(['', '', 'Wardrobe'])
  const [scenes, tiles, wardrobe] = sections
  const hidden = mapEntries(wardrobe!, () => ({ isShown: false }))
  const shown = mapEntries(scenes!, () => ({ isShown: true }))
  const edited = [
    { ...shown, isArranged: true },
    { ...reorder(tiles!, ['9', '1']), isArranged: true },
    hidden,
  ]

  // 'mine' was shown before, so setting it to shown again sends nothing.
  expect(sceneChanges(edited)).toEqual([{ section: 'scenes', entry: 'mine 2', isShown: true }])
  // The sorted section sends its whole order and no visibility, the hidden tile just its
  // visibility.
  expect(sent(edited)).toEqual([
    ['65', { zoneId: '1', tiles: [9, 1] }],
    ['45', { zoneId: '2', tile: 2, hide: true }],
  ])
  // The order covers the whole house: 'other' moves to the front, and this room's scenes follow.
  expect(sceneOrder(edited, house.scenelist)).toEqual(['other', 'mine', 'mine 2'])
  // Another user has deleted the first scene meanwhile.
  expect(sceneOrder(edited, house.scenelist.slice(1))).toEqual(['other', 'mine 2'])

  // Without isArranged no order is sent, even though visibility has changed.
  expect(sceneOrder([shown], house.scenelist)).toEqual([])

  // Without scenes the tiles come first and carry the room's name.
  const alone = sectionsOf({ ...house, scenelist: [] }, '1')
  expect(alone[0]?.title).toBe('Hall')
  expect(sceneOrder(alone, house.scenelist)).toEqual([])
})
