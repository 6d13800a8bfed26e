/*
 * Checks when a selection counts as complete and how the purpose changes the order of categories.
 */
import { type SvcRecord } from '@/app/store'

import { areSame, sortForPurpose } from './services'

const some = (...ids: string[]) => ids.map((devId) => ({ devId, ep: 1 }) as SvcRecord)

// The second case has equal counts, so it fails if only the lengths are compared.
test.each([
  ['the same devices in another order', some('a', 'b'), some('b', 'a'), true],
  ['the same number of other devices', some('a', 'b'), some('c', 'd'), false],
  ['an empty list', [], [], false],
])('whether all listed devices are selected: %s', (_, chosen, shown, expected) => {
  expect(areSame(chosen, shown)).toBe(expected)
})

test.each([
  ['lms', [10, 9]],
  ['zuzezI', [10, 9]],
  ['trigger', [9, 10]],
] as const)('for the purpose %s the categories are sorted as %j', (purpose, expected) => {
  // As text "10" sorts before "9", as numbers after it.
  const services = [9, 10].map((category) => ({ category, devId: 'a', ep: category }) as SvcRecord)
  expect(sortForPurpose(services, purpose).map(({ category }) => category)).toEqual(expected)
})
