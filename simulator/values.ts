/** Conversion of untrusted input: values of the wrong type count as missing. */

export type Fields = Record<string, unknown>

export function asRecord(value: unknown): Fields {
  return typeof value === 'object' && value !== null && !Array.isArray(value)
    ? (value as Fields)
    : {}
}

export function asList(value: unknown): unknown[] {
  return Array.isArray(value) ? value : []
}

/** Text and numbers as text; anything else as an empty text. */
export function asText(value: unknown): string {
  return typeof value === 'string' || typeof value === 'number' ? String(value) : ''
}

export function asFlag(value: unknown): 0 | 1 {
  return value === true || value === 1 || value === '1' ? 1 : 0
}
