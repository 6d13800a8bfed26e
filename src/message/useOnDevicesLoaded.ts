import { useEffect, useRef } from 'react'

import { useIsLoaded } from '@/app/store'

/**
 * Calls `refetch` if the house's devices finish loading while the screen is open. Needed for lists
 * that are requested from the cloud by device: the first request lacked the devices that weren't
 * known yet.
 */
export function useOnDevicesLoaded(refetch: () => void) {
  const areLoaded = useIsLoaded(false, 'devices')
  const former = useRef(areLoaded)
  useEffect(() => {
    if (areLoaded && !former.current) refetch()
    former.current = areLoaded
  }, [areLoaded, refetch])
}
