import { useEffect, useRef } from 'react'

import { useDevice } from '@/device/settings'

import { settle } from './newcomers'

/** What the user names or places on this page is no longer new, however he leaves it. */
export function useSettling(devId: string) {
  const { records } = useDevice(devId)
  const look = records
    .map(({ devName, devIcon, svcName, svcIcon, zone }) =>
      JSON.stringify([devName, devIcon, svcName, svcIcon, zone]),
    )
    .join()
  const first = useRef({ devId, look })
  useEffect(() => {
    // Its records may still be on their way.
    if (first.current.devId !== devId || !first.current.look) first.current = { devId, look }
    else if (first.current.look !== look) settle(devId)
  }, [devId, look])
}
