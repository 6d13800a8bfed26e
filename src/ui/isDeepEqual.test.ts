import { isDeepEqual } from './isDeepEqual'

test.each([
  [
    { type: '1_1', devs: { 1: { mode: 'dev', ep: 3 } } },
    { devs: { 1: { ep: 3, mode: 'dev' } }, type: '1_1' },
    true,
  ],
  [{ a: 1, b: 2 }, { a: 2, b: 1 }, false],
  [{ a: 1, onPress: () => 1 }, { onPress: () => 2, b: undefined, a: 1 }, true],
  [['a', 'b'], ['b', 'a'], false],
  [undefined, null, false],
])(
  'deep equality ignores the order of properties, functions and undefined: %j, %j',
  (one, other, expected) => {
    expect(isDeepEqual(one, other)).toBe(expected)
  },
)
