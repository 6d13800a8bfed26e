import { useEffect, useMemo, useRef } from 'react'

import { turning } from '../pickers/settled'
import { useTimer } from '../useTimer'

/** Changes that come this close after one another count as one. */
const AT_REST = 400

/**
 * Runs for the last of a row of calls, once they rest, at the latest when the focus leaves (`now`): whoever
 * presses "Save" then saves what is shown. Never after the view has gone.
 */
export function useAtRest<Value>(run: (value: Value) => void) {
  const timer = useTimer()
  const latest = useRef(run)
  useEffect(() => {
    latest.current = run
  })
  useEffect(() => () => void turning.delete(latest), [])

  return useMemo(
    () => ({
      soon(value: Value) {
        const settle = () => {
          timer.stop()
          turning.delete(latest)
          latest.current(value)
        }
        turning.set(latest, settle)
        timer.start(settle, AT_REST)
      },
      now: () => turning.get(latest)?.(),
    }),
    [timer],
  )
}
