import { useEffect, useEffectEvent, useRef } from 'react'

import { network, type NetworkState } from '@/platform/network'

/**
 * Retries a failed request once the phone is online again. A request that was sent while the phone
 * was offline may fail only afterwards: it is retried as well.
 */
export function useRetryWhenOnline(hasFailed: boolean, retry: () => void) {
  const isBack = useRef(false)
  const retryIfFailed = useEffectEvent(() => {
    if (!hasFailed || !isBack.current) return
    isBack.current = false
    retry()
  })
  useEffect(() => retryIfFailed(), [hasFailed])

  useEffect(() => {
    let wasAway = false
    const note = ({ type }: NetworkState) => {
      const isAway = type === 'none'
      if (wasAway && !isAway) {
        isBack.current = true
        retryIfFailed()
      }
      wasAway = isAway
    }
    const forget = network.onChange(note)
    void network.state().then(note)
    return forget
  }, [])
}
