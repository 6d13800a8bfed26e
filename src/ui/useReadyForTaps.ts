import { useEffect, useState } from 'react'

import { useTimer } from './useTimer'

/**
 * False until something that appeared by itself has been visible for `after` ms. Earlier taps were
 * meant for what was there before.
 */
export function useReadyForTaps(after: number) {
  const [isReady, setReady] = useState(false)
  const timer = useTimer()
  useEffect(() => timer.start(() => setReady(true), after), [after, timer])
  return isReady
}
