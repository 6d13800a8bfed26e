import { type Action, type ActionOf, type ActionType } from './actionTypes'
import { validSlice } from './schema'

/** Reducers of a slice, by action type. Other actions leave the slice unchanged. */
export type Updates<Slice> = {
  [T in ActionType]?: (slice: Slice, action: ActionOf<T>) => Partial<Slice>
}

/** Creates a reducer that validates the changed fields and merges them into the slice. */
export function createSlice<Slice extends object>(initial: Slice, updates: Updates<Slice>) {
  return (slice: Slice = initial, action: Action): Slice => {
    const update = updates[action.type] as
      ((slice: Slice, action: Action) => Partial<Slice>) | undefined
    return update ? { ...slice, ...validSlice(update(slice, action)) } : slice
  }
}
