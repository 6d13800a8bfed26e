/**
 * Parses a code that comes as a number or as decimal text; undefined unless it is an integer.
 * Stricter than `Number`, which turns null, empty text and an empty list into 0, and so into
 * success.
 */
export function parseStatusCode(value: unknown): number | undefined {
  if (typeof value === 'string') return /^[+-]?\d+$/.test(value.trim()) ? Number(value) : undefined
  return typeof value === 'number' && Number.isInteger(value) ? value : undefined
}
