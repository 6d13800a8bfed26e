import { useRoute } from '@react-navigation/native'
import { useEffect } from 'react'

import { AppRunTime } from '@/app/utils/appRunTime'

import { Live, type LiveState } from './feed'

/** A call that is over may stay on the screen; whoever rings then has to be heard again. */
export function useCallEnd(state: LiveState) {
  const { key } = useRoute()
  const hasEnded = state !== Live.connecting && state !== Live.playing
  useEffect(() => {
    if (!hasEnded) return
    AppRunTime.endedCalls.add(key)
    return () => void AppRunTime.endedCalls.delete(key)
  }, [hasEnded, key])
}
