import { useSyncExternalStore } from 'react'
import { AppState, Platform } from 'react-native'

function subscribe(listener: () => void) {
  const changes = AppState.addEventListener('change', listener)
  return () => changes.remove()
}

const areTimersSuspended = () => Platform.OS === 'android' && AppState.currentState === 'background'

/**
 * Whether timers are suspended. Android suspends them while the app is in the background, so a ring
 * would never time out there.
 */
export const useAreTimersSuspended = () => useSyncExternalStore(subscribe, areTimersSuspended)
