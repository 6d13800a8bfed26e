import { type SvcRecord } from '@/app/store'

import { areSame, sortForPurpose } from './services'

const some = (...ids: string[]) => ids.map((devId) => ({ devId, ep: 1 }) as SvcRecord)

test.each([
  ['the same in another order', some('a', 'b'), some('b', 'a'), true],
  ['as many, but others', some('a', 'b'), some('c', 'd'), false],
  ['nothing of nothing', [], [], false],
])('all are ticked: %s', (_, chosen, shown, expected) => {
  expect(areSame(chosen, shown)).toBe(expected)
})

test.each([
  ['lms', [10, 9]],
  ['zuzezI', [10, 9]],
  ['trigger', [9, 10]],
] as const)('for %s the categories stand as %j', (purpose, expected) => {
  const services = [9, 10].map((category) => ({ category, devId: 'a', ep: category }) as SvcRecord)
  expect(sortForPurpose(services, purpose).map(({ category }) => category)).toEqual(expected)
})
