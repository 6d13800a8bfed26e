import { isRecord, unpacked } from './entering'

export { isRecord }

/** Stands for a value that is of no use. */
export const UNFIT = Symbol('unfit')

/** Gives a value from outside in the form in which the app takes it, or `UNFIT`. */
export type Check = (value: unknown) => unknown

const where =
  (isRight: (value: unknown) => boolean): Check =>
  (value) =>
    isRight(value) ? value : UNFIT

export const anything: Check = (value) => value
export const record: Check = (value) => {
  const found = unpacked(value)
  return isRecord(found) ? found : UNFIT
}
export const text = where((value) => typeof value === 'string' && value !== '')
/** Numbers and their text are the same id. */
export const id = where((value) => Number.isFinite(value) || text(value) !== UNFIT)
export const endpoint = where((value) => /^\d+$/.test(String(value)))
export const code: Check = (value) => (typeof value === 'number' ? String(value) : text(value))
/** A number, also as its text. */
export const amount: Check = (value) => {
  const isOne = typeof value === 'number' || (typeof value === 'string' && value.trim() !== '')
  return isOne && Number.isFinite(Number(value)) ? Number(value) : UNFIT
}
/** What screens always write out. */
export const label: Check = (value) => (typeof value === 'object' ? '' : String(value ?? ''))
/** What a screen can draw as it is; it may be missing. */
export const word = where((value) => typeof value !== 'object' || value === null)

export const words = <Name extends string>(...names: Name[]) =>
  Object.fromEntries(names.map((name) => [name, word])) as Record<Name, Check>

export const optional =
  (check: Check): Check =>
  (value) =>
    value === undefined || value === null ? undefined : check(value)

/** A list without its unfit entries; where there is nothing, it is empty. */
export const listOf =
  (entry: Check): Check =>
  (value) => {
    const list = unpacked(value ?? [])
    if (!Array.isArray(list)) return UNFIT
    const entries = list.map(entry)
    const isSame = entries.every((fit, index) => fit === list[index])
    return isSame ? list : entries.filter((fit) => fit !== UNFIT)
  }

/** A record by key, without its unfit entries. */
export const mapOf =
  (entry: Check): Check =>
  (value) => {
    const map = unpacked(value)
    if (!isRecord(map)) return UNFIT
    const entries = Object.entries(map).map(([key, one]) => [key, entry(one)] as const)
    const isSame = entries.every(([key, fit]) => fit === map[key])
    return isSame ? map : Object.fromEntries(entries.filter(([, fit]) => fit !== UNFIT))
  }

/** A record in which the named fields are fit; others may be there too. */
export const form =
  <T extends object = Record<string, unknown>>(fields: { [Field in keyof T]?: Check }): Check =>
  (value) => {
    if (!isRecord(value)) return UNFIT
    let fit = value
    for (const [name, check] of Object.entries(fields) as [string, Check][]) {
      const field = check(value[name])
      if (field === UNFIT) return UNFIT
      if (field !== value[name]) fit = { ...fit, [name]: field }
    }
    return fit
  }
