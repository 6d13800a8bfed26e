import { useEffect, useEffectEvent } from 'react'

import { network, type NetworkState } from '@/platform/network'

/** While `isWanted`: tells once the phone has a network again, after it had none. */
export function useNetworkBack(isWanted: boolean, onBack: () => void) {
  const tell = useEffectEvent(onBack)
  useEffect(() => {
    if (!isWanted) return
    let wasAway = false
    const note = ({ type }: NetworkState) => {
      const isAway = type === 'none'
      if (wasAway && !isAway) tell()
      wasAway = isAway
    }
    const forget = network.onChange(note)
    void network.state().then(note)
    return forget
  }, [isWanted])
}
