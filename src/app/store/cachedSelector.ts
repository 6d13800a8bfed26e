import { type RootState } from './types'

interface Reading {
  slice: keyof RootState
  field: string | symbol
  value: unknown
}

type Fields = Record<string | symbol, unknown>

/** Proxy of the state that records each field that is read from a slice. */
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
 * Memoised selector: returns the previous result while all store fields that `mapping` has read are
 * unchanged. So `mapping` may build new lists and objects, but it should read single fields, never
 * a whole slice. If `mapping` depends on props, create the selector in the component with
 * `useMemo`.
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
