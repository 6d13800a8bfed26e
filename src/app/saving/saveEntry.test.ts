/*
 * Runs the save function against a simulated gateway, whose list is `kept`, with the overwrite
 * prompt mocked. A test queues failures in `nextOutcomes`, which reads and writes take from the
 * front, and then compares the returned status and the list. The tests share both variables, so
 * these are reset before each one.
 */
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
let nextOutcomes: ('rejected' | 'reply lost' | 'request lost' | 'list not loaded')[]

const old = { id: '1', name: 'Old', tone: 1 }
const list: ListAdapter<Entry, Fields> = {
  async read() {
    if (nextOutcomes[0] !== 'list not loaded') return kept
    nextOutcomes.shift()
    return undefined
  },
  idOf: ({ id }) => id,
  fieldsOf: ({ name, tone }) => ({ name, tone }),
  entryOf: (fields, { id } = { ...old, id: '' }) => ({ id, ...fields }),
  async send(entry, isNew) {
    // Removes the outcome, so that a repeated request gets the next one. With an empty queue
    // `what` is undefined and the write succeeds.
    const [what] = nextOutcomes.splice(0, 1)
    if (what === 'rejected') return -10001
    if (what === 'request lost') return NO_ANSWER
    // A new entry without a tone gets 7, like a field that the gateway fills in. A 7 in the
    // results thus shows that the entry was created without one.
    kept = isNew
      ? [...kept, { tone: 7, ...entry, id: String(kept.length + 5) }]
      : kept.map((one) => (one.id === entry.id ? entry : one))
    return what ? NO_ANSWER : 0
  },
}
const names = () => kept.map(({ name, tone }) => `${name} ${tone}`).join()

beforeEach(() => {
  kept = [old]
  nextOutcomes = []
  // By default the user declines to overwrite, so a conflict makes the save return undefined and
  // write nothing.
  jest.mocked(confirmOverwrite).mockReset().mockResolvedValue(false)
})

test.each([
  ['another field', { ...old, tone: 2 }, 0, 'New 2'],
  ['the same field to the same value', { ...old, name: 'New' }, 0, 'New 1'],
  [
    'the same field to another value: the user is asked',
    { ...old, name: 'His' },
    undefined,
    'His 1',
  ],
])('somebody else has changed %s', async (_, present, status, all) => {
  const save = createEntrySaver<Entry, Fields>(old)
  kept = [present]
  expect(await save(list, { name: 'New' })).toBe(status)
  expect(names()).toBe(all)
})

test('also merges a change that is made during the save', async () => {
  const { read } = list
  let reads = 0
  const busy = {
    ...list,
    // The first read starts the save, the second runs in parallel with the write. That write puts
    // tone 1 back, so 'New 2' needs a merge with the second read and another write.
    read: () => {
      if (++reads === 2) kept = [{ ...old, tone: 2 }]
      return read()
    },
  }
  expect(await createEntrySaver<Entry, Fields>(old)(busy, { name: 'New' })).toBe(0)
  expect(names()).toBe('New 2')
})

test('an entry that somebody else has deleted is created again, or reported as gone', async () => {
  kept = []
  const stays = { ...list, staysGone: true }
  // Nothing is written here, so the list is still empty for the next save, which creates the entry
  // with the tone 1 that the editor had loaded.
  expect(await createEntrySaver<Entry, Fields>(old)(stays, { name: 'New' })).toBe(GONE)
  expect(await createEntrySaver<Entry, Fields>(old)(list, { name: 'New' })).toBe(0)
  expect(names()).toBe('New 1')
})

test.each([
  ['the reply is lost', ['reply lost'], [0], 'Old 1,New 7'],
  [
    'the reply is lost and the list can not be loaded',
    ['reply lost', 'list not loaded'],
    [NO_ANSWER, 0],
    'Old 1,New 7',
  ],
  ['the request is lost', ['request lost'], [NO_ANSWER, 0], 'Old 1,New 7'],
  ['the first request is rejected', ['rejected'], [-10001, 0], 'Old 1,New 7'],
] as const)('a new entry is created exactly once: %s', async (_, outcomes, statuses, all) => {
  nextOutcomes = [...outcomes]
  const save = createEntrySaver<Entry, Fields>()
  for (const status of statuses) expect(await save(list, { name: 'New' })).toBe(status)
  expect(names()).toBe(all)
})

test('a new entry is also found if its long name was cut', async () => {
  nextOutcomes = ['reply lost']
  const cut = async () => kept.map((one) => ({ ...one, name: one.name.slice(0, 4) }))
  const save = createEntrySaver<Entry, Fields>()
  expect(await save({ ...list, read: cut }, { name: 'Newest' })).toBe(0)
})

test('a lost rename is not taken for a name that was cut', async () => {
  nextOutcomes = ['request lost']
  const save = createEntrySaver<Entry, Fields>(old)
  // 'Old' is how 'Older' would look if cut, but it is also the name before the write, so it
  // doesn't prove that the rename arrived.
  expect(await save(list, { name: 'Older' })).toBe(NO_ANSWER)
  expect(await save(list, { name: 'Older' })).toBe(0)
  expect(names()).toBe('Older 1')
})

test('an entry that was created despite a timeout is updated by the next save, without a prompt', async () => {
  nextOutcomes = ['reply lost', 'list not loaded']
  const save = createEntrySaver<Entry, Fields>()
  await save(list, { name: 'New' })
  // The save first finds the created entry by its new id and takes it as the merge base, so 'New'
  // isn't somebody else's change.
  expect(await save(list, { name: 'Newer' })).toBe(0)
  expect(names()).toBe('Old 1,Newer 7')
  expect(confirmOverwrite).not.toHaveBeenCalled()
})
