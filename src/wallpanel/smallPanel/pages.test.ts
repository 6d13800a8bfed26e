/*
 * Checks how pages of a small panel are sorted, merged, deleted and validated. The fixtures are
 * plain pages that differ only in layout and lamp endpoints, which is enough because pages are
 * compared by content. Most cases set the panel's current pages against those the user saw before.
 */
import { type ScreenCell, type ScreenPage } from '../records'

import { pageError } from './layouts'
import { sortedPages, mergeEditedPage, withoutCell, withoutPage } from './pages'

const lamp = (ep: number): ScreenCell => ({ mode: 'dev', devId: 'lamp', ep })
/**
 * Cells are numbered from 1 in the order of the arguments. The page number 0 is a placeholder
 * until `pages` or a test sets the real one.
 */
const page = (type: string, ...cells: ScreenCell[]): ScreenPage => ({
  type,
  page: 0,
  devs: Object.fromEntries(cells.map((cell, index) => [index + 1, cell])),
})
const pages = (...all: ScreenPage[]) => all.map((one, index) => ({ ...one, page: index + 1 }))

const pair = page('1_2', lamp(1), lamp(2))
const full = page('1_1', lamp(3))
const other = page('1_2', lamp(5), lamp(6))

test('pages keep their order and unknown fields', () => {
  // The two pages with number 3 keep their order, and the result is renumbered 1, 2, 3.
  const stored = [
    { ...pair, page: 3 },
    { ...full, page: 1, colour: 'blue' },
    { ...other, page: 3 },
  ]
  expect(sortedPages(stored)).toEqual(pages({ ...full, colour: 'blue' } as ScreenPage, pair, other))
})

// Columns: case, current pages, expected pages, clash. The editor was opened on `full` and `pair`,
// and lamp 1 in cell 1 of page 2 was replaced by lamp 9. When both sides changed that cell, the
// edit wins but is reported as a clash.
test.each([
  ['no other changes', pages(full, pair), pages(full, page('1_2', lamp(9), lamp(2))), false],
  ['a page was inserted before it', pages(other, full, pair), undefined, false],
  ['it was deleted', pages(full), pages(full, page('1_2', lamp(9), lamp(2))), false],
  [
    'its other cell was changed',
    pages(full, page('1_2', lamp(1), lamp(8))),
    pages(full, page('1_2', lamp(9), lamp(8))),
    false,
  ],
  [
    'the same cell was changed',
    pages(full, page('1_2', lamp(7), lamp(2))),
    pages(full, page('1_2', lamp(9), lamp(2))),
    true,
  ],
])('an edited page is merged into the current ones: %s', (_, present, expected, isClash) => {
  const edited = { ...page('1_2', lamp(9), lamp(2)), page: 2 }
  // An `undefined` expectation stands for the inserted page followed by `full` and the edited
  // page, which has moved to third place.
  expect(mergeEditedPage(present, pages(full, pair), edited)).toEqual({
    pages: expected ?? pages(other, full, edited),
    isClash,
  })
})

test('a new page is added at the end, and not twice if the first save timed out', () => {
  const fresh = { ...pair, page: 2 }
  const saved = pages(full, other, pair)
  // `before` has one page, so `fresh` with number 2 is new. In the second call the panel already
  // has one more equal page than before, so nothing is added. In the third the equal page was
  // there from the start, so a second one is right.
  expect(mergeEditedPage(pages(full, other), pages(full), fresh).pages).toEqual(saved)
  expect(mergeEditedPage(saved, pages(full), fresh).pages).toEqual(saved)
  expect(mergeEditedPage(pages(pair), pages(pair), fresh).pages).toEqual(pages(pair, pair))
})

test('only the selected page is deleted, even if it has moved or is deleted already', () => {
  // `shown` has two equal pages. If the panel has only one of them left, the deletion counts as
  // done and the other one stays.
  const shown = pages(full, pair, pair)
  const remove = (present: ScreenPage[]) => withoutPage(present, shown, shown[1]!)
  expect(remove(pages(pair, pair, other))).toEqual(pages(pair, other))
  expect(remove(pages(pair, other))).toEqual(pages(pair, other))
  expect(remove(pages(full, other))).toEqual(pages(full, other))
})

test('pages whose layout needs all cells are rejected with empty ones, and all pages without content', () => {
  expect(pageError(pair)).toBeUndefined()
  // One of two cells is filled, but "1_2" needs both; "s_5" accepts one of five. The patterns
  // match the English texts.
  expect(pageError(withoutCell(pair, 1))).toMatch(/filled completely/)
  expect(pageError(page('s_5', lamp(1)))).toBeUndefined()
  expect(pageError(page('s_5'))).toMatch(/cannot be empty/)
})
