import { useEffect, useMemo, useRef } from 'react'

/** Does something later, unless its view is gone by then or the timer was started anew. */
export function useTimer() {
  const running = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(running.current), [])

  return useMemo(
    () => ({
      start(work: () => void, ms: number) {
        clearTimeout(running.current)
        running.current = setTimeout(work, ms)
      },
      stop: () => clearTimeout(running.current),
    }),
    [],
  )
}
