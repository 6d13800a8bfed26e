import { useRoute } from '@react-navigation/native'
import { useEffect, useState } from 'react'

import { AppRunTime } from '@/app/utils/appRunTime'

import { Live, type LiveState } from './feed'
import { useIsInForeground } from './useIsInForeground'

/** After so long it is another visitor who rings, though the panel of the last call is still open. */
const NEXT_VISITOR_AFTER = 3 * 60_000

/** A call that is over may stay on the screen; whoever rings then has to be heard again. */
export function useCallEnd(state: LiveState) {
  const { key } = useRoute()
  const isInForeground = useIsInForeground()
  // The picture may be back after that, but nobody was answered.
  const [wasLeft, setLeft] = useState(false)
  if (!isInForeground && !wasLeft) setLeft(true)
  const hasEnded = wasLeft || (state !== Live.connecting && state !== Live.playing)
  useEffect(() => {
    const end = () => void AppRunTime.endedCalls.add(key)
    if (hasEnded) end()
    const timer = setTimeout(end, NEXT_VISITOR_AFTER)
    return () => {
      clearTimeout(timer)
      AppRunTime.endedCalls.delete(key)
    }
  }, [hasEnded, key])
}
