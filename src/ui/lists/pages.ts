export interface PagesOptions<Item> {
  idOf(item: Item): string
  /** Of a whole page; a shorter one is the last. */
  size: number
}

/** Reads one page, by its number from 1 or by the last entry so far; gives nothing when that fails. */
export type LoadPage<Item> = (page: number, last?: Item) => Promise<Item[] | undefined>

/** What a page adds to the list. Entries before a known one are news, and belong to the beginning. */
function olderEntriesOf<Item>(page: Item[], items: Item[], idOf: (item: Item) => string): Item[] {
  const known = new Set(items.map(idOf))
  return page.slice(page.findLastIndex((item) => known.has(idOf(item))) + 1)
}

/**
 * Reads on after what is known. Since then entries may have come or gone, and pages overlap: it takes
 * the first page that can hold something new, and the next ones until one does.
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
    // Without the second test a cloud that doesn't count pages would be asked for ever.
    const isWhole = page.length < size || first === firstBefore
    if (isWhole || added.length) return { items: [...items, ...added], isWhole }
    firstBefore = first
  }
}

/**
 * The list after another look at its first page. Older entries stay where they join on; where some are
 * missing the list has changed too much, and begins anew with that page.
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
