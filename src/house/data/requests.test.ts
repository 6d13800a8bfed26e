import { hasNewBackup } from './requests'

const former = [{ bid: '1', time: 100 }]

test.each([
  ['another one', [...former, { bid: '2', time: 200 }], true],
  ['one in the place of the former', [{ bid: '1', time: 200 }], true],
  ['the former', former, false],
])('a backup that nobody heard of shows in the list: %s', (_, list, isNew) =>
  expect(hasNewBackup(list, former)).toBe(isNew),
)
