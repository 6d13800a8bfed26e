import { useEffect, useRef } from 'react'

import { useTimer } from '../useTimer'

/** Changes that come this close after one another count as one. */
const AT_REST = 400

/** Runs for the last of a row of calls, once they rest; never after the view has gone. */
export function useAtRest<Value>(run: (value: Value) => void) {
  const timer = useTimer()
  const latest = useRef(run)
  useEffect(() => {
    latest.current = run
  })

  return (value: Value) => timer.start(() => latest.current(value), AT_REST)
}
