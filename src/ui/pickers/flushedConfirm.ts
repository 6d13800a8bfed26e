import { useEffect, useEffectEvent, useState } from 'react'

/**
 * Inputs whose latest value hasn't been reported yet (a wheel that still turns, a debounced
 * slider), each with a function that reports it immediately.
 */
export const pendingInputs = new Map<object, () => void>()

/**
 * Handler for a confirm button, in three steps: 1. takes the value of each wheel that still turns,
 * which sets state; 2. re-renders; 3. calls `confirm`, which then sees the new state.
 */
export function useFlushedConfirm(confirm: () => void) {
  const [presses, setPresses] = useState(0)
  const run = useEffectEvent(confirm)
  useEffect(() => {
    if (presses) run()
  }, [presses])

  return () => {
    pendingInputs.forEach((flush) => flush())
    setPresses((count) => count + 1)
  }
}
