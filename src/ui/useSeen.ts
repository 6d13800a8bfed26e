import { useEffect, useState } from 'react'

import { useTimer } from './useTimer'

/**
 * Whether the user has had the time to see what has just appeared, or taken the place of another `view`. A
 * press before that was on its way to what stood there until then, as is the second tap of a double tap.
 */
export function useSeen(after: number, view = '') {
  const [seen, setSeen] = useState<string>()
  const timer = useTimer()
  useEffect(() => timer.start(() => setSeen(view), after), [after, timer, view])
  return seen === view
}
