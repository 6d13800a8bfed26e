/**
 * Unique keys for list entries that have no id. A key is the entry's content, plus a number if
 * several entries are equal.
 */
export function keysOf(entries: unknown[]): string[] {
  const counts = new Map<string, number>()
  return entries.map((entry) => {
    const text = JSON.stringify(entry)
    const count = counts.get(text) ?? 0
    counts.set(text, count + 1)
    return count ? `${text} ${count}` : text
  })
}

/** Sorts the entries by `order`, a list of their keys. Entries that are missing from `order` come last. */
export function inOrderOf<Item>(entries: Item[], order: string[], keys = keysOf(entries)): Item[] {
  const rest = new Map(keys.map((key, index) => [key, entries[index]!]))
  const named = order.flatMap((key) => {
    const entry = rest.get(key)
    return rest.delete(key) ? [entry!] : []
  })
  return [...named, ...rest.values()]
}
