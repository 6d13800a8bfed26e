export interface PagesOptions<Item> {
  idOf(item: Item): string
  /** Number of entries in a full page; a page with fewer is the last one. */
  size: number
}

/**
 * Loads one page of a list: `page` is its number, from 1, and `last` is the last entry loaded so
 * far. Resolves with `undefined` if the request fails.
 */
export type LoadPage<Item> = (page: number, last?: Item) => Promise<Item[] | undefined>

/**
 * Entries of a loaded page that can be appended to the list: those after the last entry that the
 * list already contains. New entries before it belong at the top of the list, where a refresh adds
 * them.
 */
function olderEntriesOf<Item>(page: Item[], items: Item[], idOf: (item: Item) => string): Item[] {
  const known = new Set(items.map(idOf))
  return page.slice(page.findLastIndex((item) => known.has(idOf(item))) + 1)
}

/**
 * Loads the next entries. Since the last request, entries may have been added or removed in the
 * cloud, which shifts the pages. So this begins with the first page that can contain entries which
 * the list lacks, and loads further pages until one does.
 */
export async function loadNextEntries<Item>(
  items: Item[],
  load: LoadPage<Item>,
  { idOf, size }: PagesOptions<Item>,
): Promise<{ items: Item[]; isWhole: boolean } | undefined> {
  let firstBefore: string | undefined
  for (let number = Math.floor(items.length / size) + 1; ; number++) {
    const page = await load(number, items.at(-1))
    if (!page) return undefined
    const added = olderEntriesOf(page, items, idOf)
    const first = page[0] && idOf(page[0])
    // The second condition prevents an endless loop if the cloud ignores the page number and always
    // sends the same page.
    const isWhole = page.length < size || first === firstBefore
    if (isWhole || added.length) return { items: [...items, ...added], isWhole }
    firstBefore = first
  }
}

/**
 * Merges a reloaded first page into the list. The older entries stay below it if none can be
 * missing in between; otherwise the list restarts with this page alone.
 */
export function mergeFirstPage<Item>(
  page: Item[],
  items: Item[],
  { idOf, size }: PagesOptions<Item>,
): { items: Item[]; isWhole?: boolean } {
  const found = new Set(page.map(idOf))
  const isFound = (item: Item) => found.has(idOf(item))
  const overlapEnd = items.findLastIndex(isFound) + 1
  if (page.length === size && overlapEnd && items.slice(0, overlapEnd).every(isFound)) {
    return { items: [...page, ...items.slice(overlapEnd)] }
  }
  return { items: page, isWhole: page.length < size }
}
