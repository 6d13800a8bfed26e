import { useEffect, useRef } from 'react'

import { useAppSelector } from '../store'

/**
 * Calls `refetch` after a reconnect, as reports were missed meanwhile. Also calls it when the cloud
 * link connects after the LAN link, as data of the cloud can only be loaded then.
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
