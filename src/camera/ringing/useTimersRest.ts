import { useSyncExternalStore } from 'react'
import { AppState, Platform } from 'react-native'

function subscribe(listener: () => void) {
  const changes = AppState.addEventListener('change', listener)
  return () => changes.remove()
}

const timersRest = () => Platform.OS === 'android' && AppState.currentState === 'background'

/** Android runs no timers in the background: what only a timer ends would go on there for ever. */
export const useAreTimersSuspended = () => useSyncExternalStore(subscribe, timersRest)
