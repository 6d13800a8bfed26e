import { useEffect, useRef } from 'react'

import { useDevice } from '@/device/settings'

import { markSetUp } from './newcomers'

/**
 * Marks a device as set up as soon as the user changes its name, picture or room. Doing this when a
 * button is pressed wouldn't be enough, as the user may leave the page with the back gesture.
 */
export function useMarkSetUp(devId: string) {
  const { records } = useDevice(devId)
  const snapshot = records
    .map(({ devName, devIcon, svcName, svcIcon, zone }) =>
      JSON.stringify([devName, devIcon, svcName, svcIcon, zone]),
    )
    .join()
  const baseline = useRef({ devId, snapshot })
  useEffect(() => {
    // The records have just loaded, or the page shows another device: the current state becomes the
    // baseline, as the user hasn't changed anything yet.
    if (baseline.current.devId !== devId || !baseline.current.snapshot)
      baseline.current = { devId, snapshot }
    else if (baseline.current.snapshot !== snapshot) markSetUp(devId)
  }, [devId, snapshot])
}
