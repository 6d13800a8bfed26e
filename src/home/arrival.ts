import { useEffect, useState } from 'react'

import { useAppSelector, useHouse } from '@/app/store'

/** A house that can be reached and has told nothing by then has nothing to tell. */
const LIMIT = 2500

/**
 * Whether the house's data are there. Until then a place keeps its size with an empty shape, so that
 * nobody reads "none" a moment before the first comes in.
 */
export function useArrived(hasData: boolean): boolean {
  const { mainGwId, gwState } = useHouse()
  const isReached = useAppSelector(({ appState }) => appState.mqttState) && gwState !== '0'
  const [waited, setWaited] = useState<string>()
  useEffect(() => {
    if (!isReached) return
    const timer = setTimeout(() => setWaited(mainGwId), LIMIT)
    return () => clearTimeout(timer)
  }, [mainGwId, isReached])
  return hasData || waited === mainGwId
}
