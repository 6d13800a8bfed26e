/*
 * Checks the three-way merge of whole lists and of single fields against tables of concurrent
 * edits. The list cases go through a short text notation and compare both the merged list and the
 * conflict flag; the field cases look at the flag alone.
 */
import { mergeEdits, mergeLists } from './mergeEdits'

/** Merges lists that are written as text: each entry is a letter (its key) and a digit (its value). */
const merged = ([opened, edited, present]: readonly [string, string, string]) => {
  const [one, two, three] = [opened, edited, present].map((text) => text.split(' ').filter(Boolean))
  const lists = { opened: one!, edited: two!, present: three! }
  const { list, isClash } = mergeLists(lists, (entry) => entry[0]!)
  return [list.join(' '), isClash]
}

test.each([
  ['both have added something', ['A1', 'A1 B1', 'A1 C1'], 'A1 B1 C1', false],
  ['one has added, the other has deleted', ['A1 B1', 'A1 B1 C1', 'B1'], 'B1 C1', false],
  ['both have done the same', ['A1', 'A0 B1', 'A0 B1'], 'A0 B1', false],
  ['one has set what the other has deleted', ['A1 B1', 'A0 B1', 'B1'], 'A0 B1', true],
] as const)('merges concurrent edits of a list: %s', (_, lists, list, isClash) => {
  expect(merged(lists)).toEqual([list, isClash])
})

test.each([
  [{ a: 1, b: '' }, false],
  [{ b: null, a: '1' }, false],
  [{ a: '2' }, true],
  [undefined, true],
])('detects a conflict by the content, not by the format: %j', (present, isClash) => {
  // Only a present value that equals neither 1 nor 5 is a conflict: the text '1' still counts as
  // the opened 1, but '2' or a missing field doesn't.
  const [opened, edited] = [{ field: { a: 1 } }, { field: { a: 5 } }]
  const merged = mergeEdits<{ field: unknown }>({ opened, edited, present: { field: present } })
  expect(merged.isClash).toBe(isClash)
})
