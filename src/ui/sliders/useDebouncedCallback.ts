import { useEffect, useMemo, useRef } from 'react'

import { pendingInputs } from '../pickers/flushedConfirm'
import { useTimer } from '../useTimer'

/** Changes that come this close after one another count as one. */
const DEBOUNCE_DELAY = 400

/**
 * Runs for the last of a row of calls, once they rest, at the latest when the focus leaves (`now`): whoever
 * presses "Save" then saves what is shown. Never after the view has gone.
 */
export function useDebouncedCallback<Value>(run: (value: Value) => void) {
  const timer = useTimer()
  const latest = useRef(run)
  useEffect(() => {
    latest.current = run
  })
  useEffect(() => () => void pendingInputs.delete(latest), [])

  return useMemo(
    () => ({
      call(value: Value) {
        const settle = () => {
          timer.stop()
          pendingInputs.delete(latest)
          latest.current(value)
        }
        pendingInputs.set(latest, settle)
        timer.start(settle, DEBOUNCE_DELAY)
      },
      flush: () => pendingInputs.get(latest)?.(),
    }),
    [timer],
  )
}
