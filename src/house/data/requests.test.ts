/*
 * Checks that `hasNewBackup` looks at id and time together, so a known id with a new time counts.
 */
import { hasNewBackup } from './requests'

const former = [{ bid: '1', time: 100 }]

test.each([
  ['an additional backup', [...former, { bid: '2', time: 200 }], true],
  ['a replaced backup', [{ bid: '1', time: 200 }], true],
  ['the same backup', former, false],
])('a new backup is found by comparing the lists: %s', (_, list, isNew) =>
  expect(hasNewBackup(list, former)).toBe(isNew),
)
