import { useCallback, useRef, useState } from 'react'

import { useIsMounted } from './useIsMounted'

/**
 * Returns whether an async task is running, and a function that runs one. This function ignores
 * further tasks while one is running.
 */
export function useBusy() {
  const [isBusy, setBusy] = useState(false)
  const isRunning = useRef(false)
  const isOpen = useIsMounted()

  const run = useCallback(
    async <T>(work: () => Promise<T>): Promise<T | undefined> => {
      // A second tap can come before the first has re-rendered the button.
      if (isRunning.current) return undefined
      isRunning.current = true
      setBusy(true)
      try {
        return await work()
      } finally {
        isRunning.current = false
        if (isOpen()) setBusy(false)
      }
    },
    [isOpen],
  )
  return [isBusy, run] as const
}
