import { type SvcRecord } from '@/app/store'

import { areSame } from './services'

const some = (...ids: string[]) => ids.map((devId) => ({ devId, ep: 1 }) as SvcRecord)

test.each([
  ['the same in another order', some('a', 'b'), some('b', 'a'), true],
  ['as many, but others', some('a', 'b'), some('c', 'd'), false],
  ['nothing of nothing', [], [], false],
])('all are ticked: %s', (_, chosen, shown, expected) => {
  expect(areSame(chosen, shown)).toBe(expected)
})
