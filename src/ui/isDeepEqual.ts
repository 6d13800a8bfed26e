const withSortedKeys = (_name: string, value: unknown) =>
  typeof value === 'object' && value && !Array.isArray(value)
    ? Object.fromEntries(Object.entries(value).sort(([one], [other]) => (one < other ? -1 : 1)))
    : value

/**
 * Deep equality of plain values. It compares their JSON, so functions and `undefined` are ignored.
 * The order of an object's properties doesn't matter.
 */
export function isDeepEqual(one: unknown, other: unknown) {
  if (one === other) return true
  const [text, otherText] = [JSON.stringify(one), JSON.stringify(other)]
  if (text === otherText) return true
  // Sorting is slow, and can't change the length.
  if (text?.length !== otherText?.length) return false
  return JSON.stringify(one, withSortedKeys) === JSON.stringify(other, withSortedKeys)
}
