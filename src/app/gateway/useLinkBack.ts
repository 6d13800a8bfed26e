import { useEffect, useRef } from 'react'

import { useAppSelector } from '../store'

/** What is told while no link to the home is up is missed: `look` is called when there is one again. */
export function useLinkBack(look: () => void) {
  const isLinked = useAppSelector(({ appState }) => appState.mqttState)
  const latest = useRef(look)
  useEffect(() => {
    latest.current = look
  })

  const wasLinked = useRef(isLinked)
  useEffect(() => {
    if (isLinked && !wasLinked.current) latest.current()
    wasLinked.current = isLinked
  }, [isLinked])
}
