import { isRecord, parseJsonValue } from './normalize'
import { parseStatusCode } from './parseStatusCode'

export { isRecord }

/** Result of a schema for an invalid value. */
export const INVALID = Symbol('unfit')

/** Validates a value from outside: returns it, converted if necessary, or `INVALID`. */
export type Schema = (value: unknown) => unknown

const where =
  (isRight: (value: unknown) => boolean): Schema =>
  (value) =>
    isRight(value) ? value : INVALID

export const anything: Schema = (value) => value
export const record: Schema = (value) => {
  const found = parseJsonValue(value)
  return isRecord(found) ? found : INVALID
}
export const text = where((value) => typeof value === 'string' && value !== '')
/** Accepts ids as numbers or text. */
export const id = where((value) => Number.isFinite(value) || text(value) !== INVALID)
export const endpoint = where((value) => /^\d+$/.test(String(value)))
/** Flags and status codes: a number, also if it comes as text or boolean; otherwise undefined. */
export const flag: Schema = (value) =>
  parseStatusCode(value) ?? { true: 1, false: 0 }[String(value)]
export const code: Schema = (value) => (typeof value === 'number' ? String(value) : text(value))
/** Accepts numbers, also as text, and returns a number. */
export const numeric: Schema = (value) => {
  const isOne = typeof value === 'number' || (typeof value === 'string' && value.trim() !== '')
  return isOne && Number.isFinite(Number(value)) ? Number(value) : INVALID
}
/** For fields that are always displayed: returns any value as text, so it is never invalid. */
export const printable: Schema = (value) => (typeof value === 'object' ? '' : String(value ?? ''))
/** Accepts values that can be displayed as they are (text, numbers, booleans), and missing values. */
export const scalar = where((value) => typeof value !== 'object' || value === null)

export const scalars = <Name extends string>(...names: Name[]) =>
  Object.fromEntries(names.map((name) => [name, scalar])) as Record<Name, Schema>

/** Whether a value is missing. Some peers send null or "" in its place, also for a list or map. */
const isAbsent = (value: unknown) => value === undefined || value === null || value === ''

export const optional =
  (check: Schema): Schema =>
  (value) =>
    isAbsent(value) ? undefined : check(value)

/** Accepts a list and drops its invalid entries; a missing list becomes empty. */
export const arrayOf =
  (entry: Schema): Schema =>
  (value) => {
    const list = isAbsent(value) ? [] : parseJsonValue(value)
    if (!Array.isArray(list)) return INVALID
    const entries = list.map(entry)
    const isSame = entries.every((fit, index) => fit === list[index])
    return isSame ? list : entries.filter((fit) => fit !== INVALID)
  }

/**
 * Accepts an object that maps keys to entries, and drops its invalid entries. A missing map becomes
 * empty, and so does an empty list, which some peers send in its place.
 */
export const mapOf =
  (entry: Schema): Schema =>
  (value) => {
    const found = isAbsent(value) ? {} : parseJsonValue(value)
    const map = Array.isArray(found) && !found.length ? {} : found
    if (!isRecord(map)) return INVALID
    const entries = Object.entries(map).map(([key, one]) => [key, entry(one)] as const)
    const isSame = entries.every(([key, fit]) => fit === map[key])
    return isSame ? map : Object.fromEntries(entries.filter(([, fit]) => fit !== INVALID))
  }

/** Accepts an object if the given fields are valid. The object may have other fields as well. */
export const object =
  <T extends object = Record<string, unknown>>(fields: { [Field in keyof T]?: Schema }): Schema =>
  (value) => {
    if (!isRecord(value)) return INVALID
    let fit = value
    for (const [name, check] of Object.entries(fields) as [string, Schema][]) {
      const field = check(value[name])
      if (field === INVALID) return INVALID
      if (field !== value[name]) fit = { ...fit, [name]: field }
    }
    return fit
  }
