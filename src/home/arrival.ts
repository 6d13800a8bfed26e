import { useEffect, useState } from 'react'

import { useHouse } from '@/app/store'

/** A house that has told nothing by then has nothing to tell. */
const LIMIT = 2500

/**
 * Whether the house's data are there. Until then a place keeps its size with an empty shape, so that
 * nobody reads "none" a moment before the first comes in.
 */
export function useArrived(hasData: boolean): boolean {
  const { mainGwId } = useHouse()
  const [waited, setWaited] = useState<string>()
  useEffect(() => {
    const timer = setTimeout(() => setWaited(mainGwId), LIMIT)
    return () => clearTimeout(timer)
  }, [mainGwId])
  return hasData || waited === mainGwId
}
