import { mergeEdits } from '@/app/saving/mergeEdits'
import { isDeepEqual } from '@/ui/isDeepEqual'

import { type ScreenCell, type ScreenPage } from '../records'

/* The pages of a small panel. They have no ids: a page is known by its division and its cells. */

export const isPage = (entry: unknown): entry is ScreenPage => {
  const { type, devs } = (entry ?? {}) as Partial<ScreenPage>
  return typeof type === 'string' && !!devs && typeof devs === 'object'
}

export const numbered = (pages: ScreenPage[]) =>
  pages.map((page, place) => ({ ...page, page: place + 1 }))

/** As the panel shows them; those that have the same number keep their order. */
export const sortedPages = (pages: ScreenPage[]) =>
  numbered([...pages].sort((a, b) => Number(a.page) - Number(b.page)))

export const withCell = (page: ScreenPage, cell: number, content: ScreenCell): ScreenPage => ({
  ...page,
  devs: { ...page.devs, [cell]: content },
})

export function withoutCell(page: ScreenPage, cell: number): ScreenPage {
  const { [cell]: _, ...devs } = page.devs
  return { ...page, devs }
}

/** Without its number, which changes as others come and go. */
export const contentOf = ({ page: _, ...content }: ScreenPage) => content

function indexOfPage(pages: ScreenPage[], wanted: ScreenPage) {
  const isIt = (page: ScreenPage | undefined) =>
    !!page && isDeepEqual(contentOf(page), contentOf(wanted))
  return isIt(pages[wanted.page - 1]) ? wanted.page - 1 : pages.findIndex(isIt)
}

export const withoutPage = (pages: ScreenPage[], page: ScreenPage) => {
  const place = indexOfPage(pages, page)
  return place < 0 ? pages : numbered(pages.filter((_, index) => index !== place))
}

/** All cells by their number, the empty ones among them. */
const cellsOf = (pages: ScreenPage[], { devs }: ScreenPage) => ({
  ...Object.fromEntries(
    pages.flatMap((page) => Object.keys(page.devs)).map((cell) => [cell, undefined]),
  ),
  ...devs,
})

/**
 * Puts an edited page where it was among the pages that there were `before`, when it was opened, or a new
 * one behind all others. Where somebody else has edited it too, both edits are joined; `isClash` tells that
 * his would be lost. One that he has deleted comes back.
 */
export function mergeEditedPage(present: ScreenPage[], before: ScreenPage[], edited: ScreenPage) {
  const index = edited.page - 1
  const opened = before[index]
  const put = (place: number, removed: number, page: ScreenPage) =>
    numbered([...present.slice(0, place), page, ...present.slice(place + removed)])
  // A save that got no answer may have been done all the same.
  const isThere = indexOfPage(present, edited) >= 0 && indexOfPage(before, edited) < 0
  if (isThere) return { pages: present, isClash: false }
  if (!opened) return { pages: put(present.length, 0, edited), isClash: false }

  const place = indexOfPage(present, opened)
  if (place >= 0) return { pages: put(place, 1, edited), isClash: false }

  const isItChanged = (page: ScreenPage) =>
    page.type === opened.type && indexOfPage(before, page) < 0
  const changed = present.findIndex(isItChanged)
  const other = present[changed]
  if (!other) return { pages: put(index, 0, edited), isClash: false }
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
