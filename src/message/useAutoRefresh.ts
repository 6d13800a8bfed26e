import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef } from 'react'

import { useAppSelector } from '@/app/store'
import { TovikSDKEmitter } from '@/platform/bridge'
import { useTimer } from '@/ui'

/** Messages often come several at a time. */
const THROTTLE = 200

/** Has a list look again when it or the link to the home comes back, and when the home tells of something. */
export function useAutoRefresh(refetch: () => void) {
  const timer = useTimer()
  const isFocused = useIsFocused()
  const isLinked = useAppSelector(({ appState }) => appState.mqttState)
  const latest = useRef(refetch)
  useEffect(() => {
    latest.current = refetch
  })

  /** It reads by itself when it opens. */
  const isOpened = useRef(false)
  useEffect(() => {
    if (isFocused && isOpened.current) latest.current()
    isOpened.current = true
  }, [isFocused, isLinked])
  useEffect(() => {
    const news = TovikSDKEmitter.addListener('gw_msgCallback', () => {
      if (!timer.isRunning()) timer.start(() => latest.current(), THROTTLE)
    })
    return () => news.remove()
  }, [timer])
}
