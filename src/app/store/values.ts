import { parseJsonValue } from '@/platform/normalize'
import { type Bounds } from '@/ui/sliders/bounds'

/*
 * Attribute values as the panels need them. Devices and gateways deliver the same value now as a
 * text, now as a number, a list or a record.
 */

/** An attribute that holds a list or a record; broken text counts as absent. */
export const parseJson = <T extends object>(value: unknown) =>
  parseJsonValue(value) as T | undefined

export function parseList<Item>(value: unknown): Item[] {
  const list = parseJson<Item[]>(value)
  return Array.isArray(list) ? list : []
}

/** A value as it is written out. A list or a record is none, and neither is what devices write for no number. */
export const textOf = (value: unknown) =>
  typeof value === 'object' || /^(-?nan|null|undefined)$/i.test(String(value)) ? '' : String(value)

export const isFilled = (value: unknown) => value !== undefined && value !== null && value !== ''

/** The whole number at the start of a value. */
export function wholeNumber(value: unknown, otherwise = 0) {
  const number = parseInt(String(value), 10)
  return Number.isNaN(number) ? otherwise : number
}

/** The ends of a range such as "16~32". */
export function boundsOf(range: unknown, otherwise: Bounds): Bounds {
  const [low, high] = String(range ?? '')
    .split('~')
    .map((end) => (end.trim() ? Number(end) : NaN)) as Bounds
  return low < high ? [low, high] : otherwise
}

/** The codes of a range such as "1|2|5", in its order, as far as the panel knows them. */
export function codesOf(range: unknown, known: number[]): number[] {
  if (!isFilled(range)) return known
  return String(range)
    .split('|')
    .map(Number)
    .filter((code) => known.includes(code))
}
