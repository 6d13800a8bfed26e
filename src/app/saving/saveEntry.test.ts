import { NO_ANSWER } from '../gateway/requests'

import { confirmOverwrite } from './confirmOverwrite'
import { GONE, createEntrySaver, type ListAdapter } from './saveEntry'

jest.mock('./confirmOverwrite')

interface Fields {
  name: string
  tone?: number
}
type Entry = Fields & { id: string }

let kept: Entry[]
/**
 * Simulated outcome of the next requests: rejected, reply lost, request lost, or the list can't be
 * loaded.
 */
let fate: ('refused' | 'unanswered' | 'unsent' | 'unread')[]

const old = { id: '1', name: 'Old', tone: 1 }
const list: ListAdapter<Entry, Fields> = {
  async read() {
    if (fate[0] !== 'unread') return kept
    fate.shift()
    return undefined
  },
  idOf: ({ id }) => id,
  fieldsOf: ({ name, tone }) => ({ name, tone }),
  entryOf: (fields, { id } = { ...old, id: '' }) => ({ id, ...fields }),
  async send(entry, isNew) {
    const [what] = fate.splice(0, 1)
    if (what === 'refused') return -10001
    if (what === 'unsent') return NO_ANSWER
    kept = isNew
      ? [...kept, { tone: 7, ...entry, id: String(kept.length + 5) }]
      : kept.map((one) => (one.id === entry.id ? entry : one))
    return what ? NO_ANSWER : 0
  },
}
const names = () => kept.map(({ name, tone }) => `${name} ${tone}`).join()

beforeEach(() => {
  kept = [old]
  fate = []
  jest.mocked(confirmOverwrite).mockReset().mockResolvedValue(false)
})

test.each([
  ['something else', { ...old, tone: 2 }, 0, 'New 2'],
  ['the same in the same way', { ...old, name: 'New' }, 0, 'New 1'],
  ['the same otherwise, and the user is asked', { ...old, name: 'His' }, undefined, 'His 1'],
])('somebody else has changed %s', async (_, present, status, all) => {
  const save = createEntrySaver<Entry, Fields>(old)
  kept = [present]
  expect(await save(list, { name: 'New' })).toBe(status)
  expect(names()).toBe(all)
})

test('what is changed between the question and the answer stays too', async () => {
  const { read } = list
  let reads = 0
  const busy = {
    ...list,
    read: () => {
      if (++reads === 2) kept = [{ ...old, tone: 2 }]
      return read()
    },
  }
  expect(await createEntrySaver<Entry, Fields>(old)(busy, { name: 'New' })).toBe(0)
  expect(names()).toBe('New 2')
})

test('what somebody else has deleted is made anew, or said to be gone', async () => {
  kept = []
  const stays = { ...list, staysGone: true }
  expect(await createEntrySaver<Entry, Fields>(old)(stays, { name: 'New' })).toBe(GONE)
  expect(await createEntrySaver<Entry, Fields>(old)(list, { name: 'New' })).toBe(0)
  expect(names()).toBe('New 1')
})

test.each([
  ['its answer is lost', ['unanswered'], [0], 'Old 1,New 7'],
  ['nobody can look for it at once', ['unanswered', 'unread'], [NO_ANSWER, 0], 'Old 1,New 7'],
  ['it never got there', ['unsent'], [NO_ANSWER, 0], 'Old 1,New 7'],
  ['it is refused', ['refused'], [-10001, 0], 'Old 1,New 7'],
] as const)('something new is there once, though %s', async (_, fates, statuses, all) => {
  fate = [...fates]
  const save = createEntrySaver<Entry, Fields>()
  for (const status of statuses) expect(await save(list, { name: 'New' })).toBe(status)
  expect(names()).toBe(all)
})

test('what was made without an answer and edited since is changed, and nobody is asked', async () => {
  fate = ['unanswered', 'unread']
  const save = createEntrySaver<Entry, Fields>()
  await save(list, { name: 'New' })
  expect(await save(list, { name: 'Newer' })).toBe(0)
  expect(names()).toBe('Old 1,Newer 7')
  expect(confirmOverwrite).not.toHaveBeenCalled()
})
