import { useEffect, useRef } from 'react'

import { useAppSelector } from '../store'

/**
 * Refetches after a reconnect, as reports were missed meanwhile. Also when the cloud link follows
 * the LAN link, as only the cloud link leads to the cloud's data.
 */
export function useOnReconnect(refetch: () => void) {
  const link = useAppSelector(({ appState }) => appState.mqttState && appState.mqttAisle)
  const latest = useRef(refetch)
  useEffect(() => {
    latest.current = refetch
  })

  const former = useRef(link)
  useEffect(() => {
    const isBack = former.current === false || link === 'WAN'
    if (isBack && link !== former.current) latest.current()
    former.current = link
  }, [link])
}
