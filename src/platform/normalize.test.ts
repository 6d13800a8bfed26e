import { normalized } from './normalize'

test('a value that is normalised already stays the same object', () => {
  const report = {
    devId: 'A',
    attrsInfo: [{ endpoint: 1, attrId: '1', attrValue: { state: '1' } }],
  }
  expect(normalized(report)).toBe(report)
})

test.each<[string, object, object]>([
  [
    'ids and codes become text',
    { houseId: 5, svcId: 1, groupId: 2, tileId: 26, pushFlag: 1 },
    { houseId: '5', svcId: '1', groupId: 2, tileId: 26, pushFlag: '1' },
  ],
  [
    'entries that a device stores keep the type of their id',
    { attrValue: [{ id: 5, name: 7 }], attrId4: [{ id: '5' }, { id: 6 }], mode: 3 },
    { attrValue: [{ id: 5, name: '7' }], attrId4: [{ id: '5' }, { id: 6 }], mode: '3' },
  ],
  [
    'values become text, also in maps',
    { attrValue: true, attrs: { 2: 0 }, attrId1: 1 },
    { attrValue: '1', attrs: { 2: '0' }, attrId1: '1' },
  ],
  ['null becomes an empty text or is removed', { name: null, houses: null }, { name: '' }],
  [
    'names lose their line breaks and bidi overrides',
    { nickname: 'Ben\n\n\u202Eneb\u202C', content: 'Tonight:\nno cloud' },
    { nickname: 'Ben neb', content: 'Tonight:\nno cloud' },
  ],
  [
    'an object in place of a text becomes empty',
    { name: { a: 1 }, cmdValue: { a: 1 } },
    { name: '', cmdValue: { a: 1 } },
  ],
  [
    'lists lose their null entries',
    { cmds: [1, null, '2'], rooms: [null] },
    { cmds: ['1', '2'], rooms: [] },
  ],
])('%s', (_, given, expected) => expect(normalized(given)).toEqual(expected))

test('every normalised value can be converted to text', () => {
  const broken = JSON.parse('[{"toString": 1, "valueOf": 2, "__proto__": {"a": 3}, "b": 4}]')
  expect(String(normalized(broken))).toBe('[object Object]')
  expect(normalized(broken)).toEqual([{ b: 4 }])
})
