import { useEffect, useState } from 'react'

const until = (end: number) => Math.max(0, Math.ceil((end - Date.now()) / 1000))

/**
 * Countdown in seconds to a given time. It reads the clock, because phones stop the timers of an
 * app in the background.
 */
export function useSecondsLeft(end: number) {
  const [left, setLeft] = useState(() => until(end))
  useEffect(() => {
    const update = () => setLeft(until(end))
    update()
    if (!until(end)) return
    const timer = setInterval(() => {
      update()
      if (!until(end)) clearInterval(timer)
    }, 1000)
    return () => clearInterval(timer)
  }, [end])
  return left
}
