import { isRecord, parseJsonValue } from './normalize'

export { isRecord }

/** Stands for a value that is of no use. */
export const INVALID = Symbol('unfit')

/** Gives a value from outside in the form in which the app takes it, or `UNFIT`. */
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
/** Numbers and their text are the same id. */
export const id = where((value) => Number.isFinite(value) || text(value) !== INVALID)
export const endpoint = where((value) => /^\d+$/.test(String(value)))
export const code: Schema = (value) => (typeof value === 'number' ? String(value) : text(value))
/** A number, also as its text. */
export const numeric: Schema = (value) => {
  const isOne = typeof value === 'number' || (typeof value === 'string' && value.trim() !== '')
  return isOne && Number.isFinite(Number(value)) ? Number(value) : INVALID
}
/** What screens always write out. */
export const printable: Schema = (value) => (typeof value === 'object' ? '' : String(value ?? ''))
/** What a screen can draw as it is; it may be missing. */
export const scalar = where((value) => typeof value !== 'object' || value === null)

export const scalars = <Name extends string>(...names: Name[]) =>
  Object.fromEntries(names.map((name) => [name, scalar])) as Record<Name, Schema>

export const optional =
  (check: Schema): Schema =>
  (value) =>
    value === undefined || value === null ? undefined : check(value)

/** A list without its unfit entries; where there is nothing, it is empty. */
export const arrayOf =
  (entry: Schema): Schema =>
  (value) => {
    const list = parseJsonValue(value ?? [])
    if (!Array.isArray(list)) return INVALID
    const entries = list.map(entry)
    const isSame = entries.every((fit, index) => fit === list[index])
    return isSame ? list : entries.filter((fit) => fit !== INVALID)
  }

/** A record by key, without its unfit entries. */
export const mapOf =
  (entry: Schema): Schema =>
  (value) => {
    const map = parseJsonValue(value)
    if (!isRecord(map)) return INVALID
    const entries = Object.entries(map).map(([key, one]) => [key, entry(one)] as const)
    const isSame = entries.every(([key, fit]) => fit === map[key])
    return isSame ? map : Object.fromEntries(entries.filter(([, fit]) => fit !== INVALID))
  }

/** A record in which the named fields are fit; others may be there too. */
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
