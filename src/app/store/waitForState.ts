import { endAfter, RELOAD_GRACE_PERIOD } from '../utils/async'

import { store } from './store'
import { type RootState } from './types'

/**
 * Waits until `find` returns a value for the store's state, and resolves with that value. Resolves
 * with undefined after `limit` ms or on abort.
 */
export function waitForState<Found>(
  find: (state: RootState) => Found | undefined,
  limit: number,
  signal?: AbortSignal,
) {
  return new Promise<Found | undefined>((resolve) => {
    const end = (found?: Found) => {
      cancelLimit()
      forget()
      resolve(found)
    }
    const check = () => {
      const found = find(store.getState())
      if (found !== undefined) end(found)
    }
    const cancelLimit = endAfter(limit, end, RELOAD_GRACE_PERIOD)
    const forget = store.subscribe(check)
    signal?.addEventListener('abort', () => end())
    check()
  })
}
