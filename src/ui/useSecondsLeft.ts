import { useEffect, useState } from 'react'

const until = (end: number) => Math.max(0, Math.ceil((end - Date.now()) / 1000))

/** Counts down to a moment by the clock: a phone stops the timers of an app that isn't in front. */
export function useSecondsLeft(end: number) {
  const [left, setLeft] = useState(() => until(end))
  useEffect(() => {
    const look = () => setLeft(until(end))
    look()
    if (!until(end)) return
    const timer = setInterval(() => {
      look()
      if (!until(end)) clearInterval(timer)
    }, 1000)
    return () => clearInterval(timer)
  }, [end])
  return left
}
