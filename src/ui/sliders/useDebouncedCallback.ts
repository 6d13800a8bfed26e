import { useEffect, useMemo, useRef } from 'react'

import { pendingInputs } from '../pickers/flushedConfirm'
import { useTimer } from '../useTimer'

const DEBOUNCE_DELAY = 400

/**
 * Debounced callback: of several calls in a row only the last one runs. It runs at once when the
 * control loses the keyboard focus or a confirm button is pressed, so that "Save" saves the value
 * that is shown. It never runs after unmount.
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
        const flush = () => {
          timer.stop()
          pendingInputs.delete(latest)
          latest.current(value)
        }
        pendingInputs.set(latest, flush)
        timer.start(flush, DEBOUNCE_DELAY)
      },
      flush: () => pendingInputs.get(latest)?.(),
    }),
    [timer],
  )
}
