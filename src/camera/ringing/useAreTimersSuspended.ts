import { useSyncExternalStore } from 'react'
import { AppState, Platform } from 'react-native'

function subscribe(listener: () => void) {
  const changes = AppState.addEventListener('change', listener)
  return () => changes.remove()
}

const areTimersSuspended = () => Platform.OS === 'android' && AppState.currentState === 'background'

/**
 * Whether timers are suspended. Android does that in the background, where a ring would never end
 * by its timeout.
 */
export const useAreTimersSuspended = () => useSyncExternalStore(subscribe, areTimersSuspended)
