import { useEffect, useState } from 'react'

import { useTimer } from './useTimer'

/**
 * Whether the user has had the time to see what has just appeared by itself. A press before that was on its
 * way to what stood there until then.
 */
export function useReadyForTaps(after: number) {
  const [isSeen, setSeen] = useState(false)
  const timer = useTimer()
  useEffect(() => timer.start(() => setSeen(true), after), [after, timer])
  return isSeen
}
