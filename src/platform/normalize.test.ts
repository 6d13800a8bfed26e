import { normalized } from './normalize'

test('what is in its form already stays the same object', () => {
  const report = {
    devId: 'A',
    attrsInfo: [{ endpoint: 1, attrId: '1', attrValue: { state: '1' } }],
  }
  expect(normalized(report)).toBe(report)
})

test.each<[string, object, object]>([
  [
    'ids and codes are texts',
    { houseId: 5, svcId: 1, groupId: 2, tileId: 26, pushFlag: 1 },
    { houseId: '5', svcId: '1', groupId: 2, tileId: 26, pushFlag: '1' },
  ],
  [
    'values too, also those of maps',
    { attrValue: true, attrs: { 2: 0 } },
    { attrValue: '1', attrs: { 2: '0' } },
  ],
  ['nothing is an empty text or no field', { name: null, houses: null }, { name: '' }],
  [
    'a name neither breaks its line nor turns it round',
    { nickname: 'Ben\n\n\u202Eneb\u202C', content: 'Tonight:\nno cloud' },
    { nickname: 'Ben neb', content: 'Tonight:\nno cloud' },
  ],
  ['a record is no text', { name: { a: 1 }, cmdValue: { a: 1 } }, { name: '', cmdValue: { a: 1 } }],
  ['lists hold no gaps', { cmds: [1, null, '2'], rooms: [null] }, { cmds: ['1', '2'], rooms: [] }],
])('%s', (_, given, expected) => expect(normalized(given)).toEqual(expected))

test('everything that has come in can be written as a text', () => {
  const broken = JSON.parse('[{"toString": 1, "valueOf": 2, "__proto__": {"a": 3}, "b": 4}]')
  expect(String(normalized(broken))).toBe('[object Object]')
  expect(normalized(broken)).toEqual([{ b: 4 }])
})
