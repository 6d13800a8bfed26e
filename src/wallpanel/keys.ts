/** A key for each entry of a list that has none of its own; equal entries are told apart by their count. */
export function keysOf(entries: unknown[]): string[] {
  const counts = new Map<string, number>()
  return entries.map((entry) => {
    const text = JSON.stringify(entry)
    const count = counts.get(text) ?? 0
    counts.set(text, count + 1)
    return count ? `${text} ${count}` : text
  })
}

/** The entries in the order of these keys; those that it doesn't name stay behind them. */
export function inOrderOf<Item>(entries: Item[], order: string[]): Item[] {
  const rest = new Map(keysOf(entries).map((key, place) => [key, entries[place]!]))
  const named = order.flatMap((key) => {
    const entry = rest.get(key)
    return rest.delete(key) ? [entry!] : []
  })
  return [...named, ...rest.values()]
}
