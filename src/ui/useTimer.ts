import { useEffect, useMemo, useRef } from 'react'

/** Timeout that is cancelled on unmount, and replaced when it is started again. */
export function useTimer() {
  const running = useRef<ReturnType<typeof setTimeout>>(undefined)

  const timer = useMemo(() => {
    const stop = () => {
      clearTimeout(running.current)
      running.current = undefined
    }
    return {
      start(work: () => void, ms: number) {
        stop()
        running.current = setTimeout(() => {
          running.current = undefined
          work()
        }, ms)
      },
      stop,
      isRunning: () => running.current !== undefined,
    }
  }, [])

  useEffect(() => timer.stop, [timer])
  return timer
}
