import { useEffect, useEffectEvent, useState } from 'react'

/** The wheels and sliders that still move, each with how to take what it shows. */
export const pendingInputs = new Map<object, () => void>()

/**
 * Makes the action of a button that confirms what wheels show: a wheel that still turns is taken as
 * it stands, and the action sees the screen's state with that row in it.
 */
export function useFlushedConfirm(confirm: () => void) {
  const [presses, setPresses] = useState(0)
  const run = useEffectEvent(confirm)
  useEffect(() => {
    if (presses) run()
  }, [presses])

  return () => {
    pendingInputs.forEach((settle) => settle())
    setPresses((count) => count + 1)
  }
}
