import { useRoute } from '@react-navigation/native'
import { useEffect, useState } from 'react'

import { AppRunTime } from '@/app/utils/appRunTime'

import { Live, type LiveState } from './feed'
import { useIsInForeground } from './useIsInForeground'

/**
 * Time (ms) after which another ring counts as a new visitor, even if the page of the last call is
 * still open.
 */
const NEXT_VISITOR_AFTER = 3 * 60_000

/**
 * Marks the call on this page as ended once it is over. Until then, another ring of the same device
 * opens no page; afterwards it does, even if this page is still open.
 */
export function useCallEnd(state: LiveState) {
  const { key } = useRoute()
  const isInForeground = useIsInForeground()
  // The call counts as ended once the app was in the background, even if the picture is back.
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
