export type SortOrder<Item> = Partial<Record<keyof Item, 'ascending' | 'descending'>>

/** Numbers by value, texts by their characters ("10" before "9"); what is missing comes first. */
function compare(a: unknown, b: unknown): number {
  const [lacksA, lacksB] = [a === undefined || a === null, b === undefined || b === null]
  if (lacksA || lacksB) return Number(lacksB) - Number(lacksA)
  if ((a as number) > (b as number)) return 1
  return (a as number) < (b as number) ? -1 : 0
}

/** Sorts the list itself, so give it a copy of what the store holds. The first field that differs decides. */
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

/** Floors, rooms and scenes as the house has put them, by a number of each. */
export const byNumber = <Item extends { num?: unknown }>(
  items: readonly Item[],
  field: keyof Item = 'num',
) => [...items].sort((a, b) => (Number(a[field]) || 0) - (Number(b[field]) || 0))

/** Services by their kind, and then as they came into the house. */
export const SERVICE_ORDER = {
  category: 'ascending',
  addTime: 'ascending',
  devId: 'ascending',
  ep: 'ascending',
} as const
