import { useEffect, useRef } from 'react'

import { useDevice } from '@/device/settings'

import { markSetUp } from './newcomers'

/** What the user names or places on this page is no longer new, however he leaves it. */
export function useMarkSetUp(devId: string) {
  const { records } = useDevice(devId)
  const snapshot = records
    .map(({ devName, devIcon, svcName, svcIcon, zone }) =>
      JSON.stringify([devName, devIcon, svcName, svcIcon, zone]),
    )
    .join()
  const first = useRef({ devId, look: snapshot })
  useEffect(() => {
    // Its records may still be on their way.
    if (first.current.devId !== devId || !first.current.look)
      first.current = { devId, look: snapshot }
    else if (first.current.look !== snapshot) markSetUp(devId)
  }, [devId, snapshot])
}
