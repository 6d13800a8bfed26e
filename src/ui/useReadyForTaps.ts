import { useEffect, useState } from 'react'

import { useTimer } from './useTimer'

/**
 * For something that appears by itself: false until it has been visible for `after` ms. Earlier
 * taps were meant for what was at the same position before.
 */
export function useReadyForTaps(after: number) {
  const [isReady, setReady] = useState(false)
  const timer = useTimer()
  useEffect(() => timer.start(() => setReady(true), after), [after, timer])
  return isReady
}
