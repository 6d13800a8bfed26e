import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef } from 'react'

import { useAppSelector } from '@/app/store'
import { TovikSDKEmitter } from '@/platform/bridge'
import { useTimer } from '@/ui'

/**
 * Throttle interval in ms. Messages often arrive several at a time, and one refetch is enough for
 * all of them.
 */
const THROTTLE = 200

/**
 * Refetches a list when its screen gets focus, when the gateway connection changes, and when
 * messages arrive (throttled).
 */
export function useAutoRefresh(refetch: () => void) {
  const timer = useTimer()
  const isFocused = useIsFocused()
  const isLinked = useAppSelector(({ appState }) => appState.mqttState)
  const latest = useRef(refetch)
  useEffect(() => {
    latest.current = refetch
  })

  /** False until the first focus, which needs no refetch: the list loads itself when it opens. */
  const isOpened = useRef(false)
  useEffect(() => {
    if (isFocused && isOpened.current) latest.current()
    isOpened.current = true
  }, [isFocused, isLinked])
  useEffect(() => {
    const subscription = TovikSDKEmitter.addListener('gw_msgCallback', () => {
      if (!timer.isRunning()) timer.start(() => latest.current(), THROTTLE)
    })
    return () => subscription.remove()
  }, [timer])
}
