/*
 * Checks the helpers for language codes, sorting, tile names and haptic feedback, mostly with
 * small tables of input and expected output. Vibration is mocked, so the tests count calls instead
 * of moving a phone, while the setting goes through the storage module.
 */
import { storage } from '@/platform/storage'
import { vibrate } from '@/platform/vibration'

import { languageCodeOf } from './languageCode'
import { listsort } from './listSort'
import type * as SortKey from './sortKey'
import { checkIsDefaultTileName, getTileName } from './tileKinds'
import { makeVibration } from './vibration'

jest.mock('@/platform/vibration', () => ({ vibrate: jest.fn() }))

test.each([
  ['zh-Hant-TW', 'tw'],
  ['zh-TW', 'cn'],
  ['pt-BR', 'pt'],
  ['de-DE', 'en'],
])("the app's code for %s is %s", (tag, code) => expect(languageCodeOf(tag)).toBe(code))

test('other builds support Chinese and English only', () => {
  expect(['zh', 'zh-CN', 'ko-KR'].map((tag) => languageCodeOf(tag, 'other'))).toEqual([
    'en',
    'cn',
    'en',
  ])
})

test('sorts by the first field that differs: texts by character code, missing values first', () => {
  // The record without svcId comes first, then '10' before '9' because texts compare by character;
  // the two records with '10' go by ep downwards, 10 before 2.
  const list = [{ svcId: '9', ep: 1 }, { svcId: '10', ep: 2 }, { svcId: '10', ep: 10 }, { ep: 3 }]
  listsort(list, { svcId: 'ascending', ep: 'descending' })
  expect(list.map(({ ep }) => ep)).toEqual([3, 10, 2, 1])
})

test('names tiles', () => {
  const sevmap = { A_2: { svcName: 'Desk lamp' } as never }
  const nameOf = (tile: number, ep = 2) =>
    getTileName({ tile, svcs: [{ devId: 'A', ep }], name: 'My lights' }, sevmap)
  // Tile 1500 looks up its first service: A_2 has a name, A_3 has none. Tile 2000000 takes the
  // user's name; 0 and 35 are neither a kind nor a device.
  expect([nameOf(1500), nameOf(1500, 3), nameOf(2_000_000), nameOf(0), nameOf(35)]).toEqual([
    'Desk lamp',
    '',
    'My lights',
    '',
    '',
  ])
  expect(nameOf(28)).not.toBe('')
  // Only an exact match counts, so a trailing space makes the name free; kind 28 is exempt.
  expect([nameOf(1), `${nameOf(1)} `, nameOf(28)].map(checkIsDefaultTileName)).toEqual([
    true,
    false,
    false,
  ])
})

test.each([
  [null, 1],
  ['true', 1],
  ['false', 0],
  ['{', 0],
])('with the setting %s a command vibrates %i times', async (setting, times) => {
  // Calls would otherwise add up over the rows of the table.
  jest.mocked(vibrate).mockClear()
  // A null row removes the setting, which tests the default, on. The broken JSON '{' counts as off
  // here, because makeVibration passes false for that case.
  await (setting ? storage.set('App_Vibration', setting) : storage.remove('App_Vibration'))
  await makeVibration()
  expect(vibrate).toHaveBeenCalledTimes(times)
})

test('without a collator names sort as they are written', () => {
  const collator = jest.replaceProperty(globalThis, 'Intl', {} as typeof Intl)
  // Loaded here and not at the top, so that the module is evaluated while Intl has no Collator.
  const { byName } = require('./sortKey') as typeof SortKey
  collator.restore()
  expect(byName(['壁灯', '台灯', 'Mum’s'], (name) => name)).toEqual(['Mum’s', '台灯', '壁灯'])
})
