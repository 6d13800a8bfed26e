/**
 * The whole number that a code from outside says, as number or as decimal text. There is none in what
 * `Number` would take for 0, and so for success: null, an empty text, an empty list.
 */
export function parseStatusCode(value: unknown): number | undefined {
  if (typeof value === 'string') return /^[+-]?\d+$/.test(value.trim()) ? Number(value) : undefined
  return typeof value === 'number' && Number.isInteger(value) ? value : undefined
}
