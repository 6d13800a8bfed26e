export type SortOrder<Item> = Partial<Record<keyof Item, 'ascending' | 'descending'>>

/**
 * Compares numbers by value and texts by character code ("10" before "9"); missing values come
 * first.
 */
function compare(a: unknown, b: unknown): number {
  const [lacksA, lacksB] = [a === undefined || a === null, b === undefined || b === null]
  if (lacksA || lacksB) return Number(lacksB) - Number(lacksA)
  if ((a as number) > (b as number)) return 1
  return (a as number) < (b as number) ? -1 : 0
}

/**
 * Sorts the list in place, so pass a copy of a list from the store. Compares the fields in `order`
 * one after the other, until one differs.
 */
export function listsort<Item extends object>(list: Item[], order: SortOrder<Item>): void {
  const fields = Object.keys(order) as (keyof Item)[]
  list.sort((a, b) => {
    for (const field of fields) {
      const result = compare(a[field], b[field])
      if (result) return order[field] === 'ascending' ? result : -result
    }
    return 0
  })
}

/**
 * Returns a sorted copy of the list, in the user's own order. `field` holds the position of each
 * item.
 */
export const byNumber = <Item extends { num?: unknown }>(
  items: readonly Item[],
  field: keyof Item = 'num',
) => [...items].sort((a, b) => (Number(a[field]) || 0) - (Number(b[field]) || 0))

/** Sort order of services: by category, then by the time at which they were added. */
export const SERVICE_ORDER = {
  category: 'ascending',
  addTime: 'ascending',
  devId: 'ascending',
  ep: 'ascending',
} as const
