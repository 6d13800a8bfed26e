import { type Action, type ActionOf, type ActionType } from './actionTypes'
import { validSlice } from './schema'

/** What becomes of a slice, by action. An action that isn't named leaves the slice as it is. */
export type Updates<Slice> = {
  [T in ActionType]?: (slice: Slice, action: ActionOf<T>) => Partial<Slice>
}

/** Gives a new record in which only the named fields differ, as far as they are of use. */
export function createSlice<Slice extends object>(initial: Slice, updates: Updates<Slice>) {
  return (slice: Slice = initial, action: Action): Slice => {
    const update = updates[action.type] as
      ((slice: Slice, action: Action) => Partial<Slice>) | undefined
    return update ? { ...slice, ...validSlice(update(slice, action)) } : slice
  }
}
