import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useRef } from 'react'

import { TovikSDKEmitter } from '@/platform/bridge'
import { useTimer } from '@/ui'

/** Messages often come several at a time. */
const GATHERING = 200

/** Has a list look again when it comes back into view, and when the home tells of something. */
export function useNews(look: () => void) {
  const timer = useTimer()
  const latest = useRef(look)
  useEffect(() => {
    latest.current = look
  })

  useFocusEffect(useCallback(() => latest.current(), []))
  useEffect(() => {
    const news = TovikSDKEmitter.addListener('gw_msgCallback', () => {
      if (!timer.isRunning()) timer.start(() => latest.current(), GATHERING)
    })
    return () => news.remove()
  }, [timer])
}
