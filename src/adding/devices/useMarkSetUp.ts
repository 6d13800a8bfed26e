import { useEffect, useRef } from 'react'

import { useDevice } from '@/device/settings'

import { markSetUp } from './newcomers'

/**
 * Marks a device as set up as soon as the user changes its name, picture or room. This doesn't
 * depend on how the user leaves the page, for example with the back gesture.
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
