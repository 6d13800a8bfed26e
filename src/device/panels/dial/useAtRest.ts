import { useEffect, useRef } from 'react'

/** Changes that come this close after one another count as one. */
const AT_REST = 400

/** Runs for the last of a row of calls, once they rest; never after the view has gone. */
export function useAtRest<Value>(run: (value: Value) => void) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const latest = useRef(run)
  useEffect(() => {
    latest.current = run
  })
  useEffect(() => () => clearTimeout(timer.current), [])

  return (value: Value) => {
    clearTimeout(timer.current)
    timer.current = setTimeout(() => latest.current(value), AT_REST)
  }
}
