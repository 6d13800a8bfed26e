import { parseJsonValue } from '@/platform/normalize'
import { type Bounds } from '@/ui/sliders/bounds'

/*
 * Parses attribute values for the panels. Devices and gateways send the same value as text, number,
 * list or object.
 */

/** Parses an attribute that holds a list or an object; undefined if the JSON is invalid. */
export const parseJson = <T extends object>(value: unknown) =>
  parseJsonValue(value) as T | undefined

export function parseList<Item>(value: unknown): Item[] {
  const list = parseJson<Item[]>(value)
  return Array.isArray(list) ? list : []
}

/**
 * A value as text. Empty for lists and objects, and for "nan", "null" and "undefined", which some
 * devices send in place of a number.
 */
export const textOf = (value: unknown) =>
  typeof value === 'object' || /^(-?nan|null|undefined)$/i.test(String(value)) ? '' : String(value)

export const isFilled = (value: unknown) => value !== undefined && value !== null && value !== ''

/** Parses the integer at the start of a value. Returns `otherwise` if there is none. */
export function wholeNumber(value: unknown, otherwise = 0) {
  const number = parseInt(String(value), 10)
  return Number.isNaN(number) ? otherwise : number
}

/** Lower and upper bound of a range such as "16~32". */
export function boundsOf(range: unknown, otherwise: Bounds): Bounds {
  const [low, high] = String(range ?? '')
    .split('~')
    .map((end) => (end.trim() ? Number(end) : NaN)) as Bounds
  return low < high ? [low, high] : otherwise
}

/** Codes of a range such as "1|2|5", in the same order, without those that the panel doesn't know. */
export function codesOf(range: unknown, known: number[]): number[] {
  if (!isFilled(range)) return known
  return String(range)
    .split('|')
    .map(Number)
    .filter((code) => known.includes(code))
}
