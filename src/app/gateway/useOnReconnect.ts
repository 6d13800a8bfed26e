import { useEffect, useRef } from 'react'

import { useAppSelector } from '../store'

/**
 * What is told while no link to the home is up is missed: `look` is called when there is one again, and when
 * the cloud's comes after the home's own, which doesn't lead to what the cloud keeps.
 */
export function useOnReconnect(look: () => void) {
  const link = useAppSelector(({ appState }) => appState.mqttState && appState.mqttAisle)
  const latest = useRef(look)
  useEffect(() => {
    latest.current = look
  })

  const former = useRef(link)
  useEffect(() => {
    const isBack = former.current === false || link === 'WAN'
    if (isBack && link !== former.current) latest.current()
    former.current = link
  }, [link])
}
