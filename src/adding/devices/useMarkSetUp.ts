import { useEffect, useRef } from 'react'

import { useDevice } from '@/device/settings'

import { markSetUp } from './newcomers'

/**
 * Marks a device as set up as soon as the user changes its name, picture or room, however the page
 * is left.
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
    // No baseline yet, as the records were still loading: the first complete state becomes the
    // baseline.
    if (baseline.current.devId !== devId || !baseline.current.snapshot)
      baseline.current = { devId, snapshot }
    else if (baseline.current.snapshot !== snapshot) markSetUp(devId)
  }, [devId, snapshot])
}
