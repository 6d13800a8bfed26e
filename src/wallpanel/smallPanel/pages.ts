import { mergeEdits } from '@/app/saving/mergeEdits'

import { type ScreenCell, type ScreenPage } from '../records'

/* Pages of a small panel have no ids: they are compared by their layout and cells. */

export const isPage = (entry: unknown): entry is ScreenPage => {
  const { type, devs } = (entry ?? {}) as Partial<ScreenPage>
  return typeof type === 'string' && typeof (devs || {}) === 'object'
}

export const numbered = (pages: ScreenPage[]) =>
  pages.map((page, index) => ({ ...page, page: index + 1 }))

/** Panels may also return free cells; the app neither keeps nor sends them. */
const isFilledCell = (cell: { mode: string } | null) => !!cell && cell.mode !== 'empty'

const withoutFreeCells = (page: ScreenPage): ScreenPage => ({
  ...page,
  devs: Object.fromEntries(
    Object.entries(page.devs || {}).filter(([, cell]) => isFilledCell(cell)),
  ),
})

/** Pages in the order in which the panel shows them; pages with the same number keep their order. */
export const sortedPages = (pages: ScreenPage[]) =>
  numbered([...pages].sort((a, b) => Number(a.page) - Number(b.page)).map(withoutFreeCells))

export const withCell = (page: ScreenPage, cell: number, content: ScreenCell): ScreenPage => ({
  ...page,
  devs: { ...page.devs, [cell]: content },
})

export function withoutCell(page: ScreenPage, cell: number): ScreenPage {
  const { [cell]: _, ...devs } = page.devs
  return { ...page, devs }
}

const textOfCell = (cell: Partial<Record<string, unknown>>) =>
  ['mode', 'devId', 'ep', 'sceneId', 'zoneId', 'tileId'].map((name) => cell[name] ?? '').join(' ')

/**
 * Layout and cells of a page as text. Leaves out the page's number, which changes when other pages
 * are added or deleted, and fields that only the panel uses.
 */
export const contentOf = ({ type, devs }: ScreenPage) =>
  [type, ...Object.entries(devs).map(([cell, shown]) => `${cell}: ${textOfCell(shown)}`)].join(', ')

function indexOfPage(pages: ScreenPage[], wanted: ScreenPage) {
  const isIt = (page: ScreenPage | undefined) => !!page && contentOf(page) === contentOf(wanted)
  return isIt(pages[wanted.page - 1]) ? wanted.page - 1 : pages.findIndex(isIt)
}

const countOf = (pages: ScreenPage[], wanted: ScreenPage) =>
  pages.filter((page) => contentOf(page) === contentOf(wanted)).length

/**
 * Deletes one of the pages that the user sees (`shown`) from the panel's current pages (`present`).
 * Does nothing if it is deleted already, so that a second run doesn't delete another equal page.
 */
export const withoutPage = (present: ScreenPage[], shown: ScreenPage[], page: ScreenPage) => {
  if (countOf(present, page) < countOf(shown, page)) return present
  const index = indexOfPage(present, page)
  return numbered(present.filter((_, i) => i !== index))
}

/**
 * Cell number → content, for one version of a page. `pages` contains all versions that are merged.
 * The merge needs the same cell numbers in every version, so cells that exist only in another
 * version are added as `undefined`.
 */
const cellsOf = (pages: ScreenPage[], { devs }: ScreenPage) => ({
  ...Object.fromEntries(
    pages.flatMap((page) => Object.keys(page.devs)).map((cell) => [cell, undefined]),
  ),
  ...devs,
})

/**
 * Three-way merge of an edited page into the panel's current pages (`present`). `before` are the
 * pages at the time when the editor was opened. A new page is added at the end. If somebody else
 * has deleted the edited page, it is restored. `isClash`: somebody else's edits would be lost.
 */
export function mergeEditedPage(present: ScreenPage[], before: ScreenPage[], edited: ScreenPage) {
  const openedIndex = edited.page - 1
  const opened = before[openedIndex]
  const put = (index: number, removed: number, page: ScreenPage) =>
    numbered([...present.slice(0, index), page, ...present.slice(index + removed)])
  // An earlier save that timed out may have succeeded, so the edited page may already be on the
  // panel.
  if (countOf(present, edited) > countOf(before, edited)) return { pages: present, isClash: false }
  if (!opened) return { pages: put(present.length, 0, edited), isClash: false }

  const index = indexOfPage(present, opened)
  if (index >= 0) return { pages: put(index, 1, edited), isClash: false }

  const isItChanged = (page: ScreenPage) =>
    page.type === opened.type && indexOfPage(before, page) < 0
  const changed = present.findIndex(isItChanged)
  const other = present[changed]
  if (!other) return { pages: put(openedIndex, 0, edited), isClash: false }
  const cells = (page: ScreenPage) => cellsOf([opened, edited, other], page)
  const { fields, isClash } = mergeEdits({
    opened: cells(opened),
    edited: cells(edited),
    present: cells(other),
  })
  const devs = Object.fromEntries(
    Object.entries(fields).flatMap(([cell, content]) => (content ? [[cell, content]] : [])),
  )
  return { pages: put(changed, 1, { ...other, devs }), isClash }
}
