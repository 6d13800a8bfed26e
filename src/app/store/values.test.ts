/*
 * Checks that the parsers of attribute values fall back to a harmless result for malformed input.
 */
import { boundsOf, codesOf, parseList, textOf } from './values'

test('parses a list, also from JSON text; anything invalid is an empty list', () => {
  const modes = [{ id: '1' }]
  expect(parseList(modes)).toEqual(modes)
  expect(parseList(JSON.stringify(modes))).toEqual(modes)
  for (const broken of ['[{"id":', '', 'null', '{"id":1}', null, undefined])
    expect(parseList(broken)).toEqual([])
})

test('parses ranges; a missing or invalid one gives the default', () => {
  expect(boundsOf('18~30', [16, 32])).toEqual([18, 30])
  expect(boundsOf('-20~60', [16, 32])).toEqual([-20, 60])
  // An empty end counts as missing, not as 0, so "~30" doesn't become 0 to 30. Reversed bounds are
  // refused too.
  for (const broken of [undefined, '', '18', '~30', 'a~b', '30~18'])
    expect(boundsOf(broken, [16, 32])).toEqual([16, 32])
  // 4 is dropped because the panel doesn't know it; 3, 5 and 9 because the range lacks them.
  expect(codesOf('1|2|4|6', [1, 2, 3, 5, 6, 9])).toEqual([1, 2, 6])
  expect(codesOf('', [1, 2])).toEqual([1, 2])
})

test('only numbers and texts are displayed', () => {
  // Zero is a reading, so it must not turn into an empty text.
  expect([0, '0', 21.5, '', 'E1'].map(textOf)).toEqual(['0', '0', '21.5', '', 'E1'])
  for (const nonsense of [undefined, null, 'NaN', 'nan', {}, [5, 6], NaN])
    expect(textOf(nonsense)).toBe('')
})
