import { type RootState } from './types'

interface Reading {
  slice: keyof RootState
  field: string | symbol
  value: unknown
}

type Fields = Record<string | symbol, unknown>

/** The state, with a note of each field that is taken from a slice. */
function recording(state: RootState, readings: Reading[]): RootState {
  const slices = (Object.keys(state) as (keyof RootState)[]).map((slice) => {
    const get = (fields: Fields, field: string | symbol) => {
      const value = fields[field]
      readings.push({ slice, field, value })
      return value
    }
    return [slice, new Proxy(state[slice] as unknown as Fields, { get })]
  })
  return Object.fromEntries(slices)
}

/**
 * A selector that gives its previous result for as long as the fields that it took from the store are
 * the same, so that a mapping may build new lists and records. It takes fields, never a slice whole.
 * What it needs of a component's props comes from where it is made: make it with `useMemo` there.
 */
export function cachedSelector<Result>(mapping: (state: RootState) => Result) {
  let last: { readings: Reading[]; result: Result } | undefined

  return (state: RootState): Result => {
    const isSame = ({ slice, field, value }: Reading) =>
      (state[slice] as unknown as Fields)[field] === value
    if (!last?.readings.every(isSame)) {
      const readings: Reading[] = []
      last = { result: mapping(recording(state, readings)), readings }
    }
    return last.result
  }
}
