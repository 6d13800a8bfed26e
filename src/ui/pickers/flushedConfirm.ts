import { useEffect, useEffectEvent, useState } from 'react'

/**
 * Inputs that haven't passed their latest value to their parent yet: wheels that still turn, and
 * debounced sliders. The function of each input passes the value on immediately.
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
