import { useSyncExternalStore } from 'react'
import { AppState } from 'react-native'

let openPrompts = 0

/** Android pauses the app while the phone asks for a permission: the user hasn't left it then. */
export async function duringPrompt<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
  openPrompts++
  try {
    return await ask()
  } finally {
    openPrompts--
  }
}

function subscribe(listener: () => void) {
  const changes = AppState.addEventListener('change', listener)
  return () => changes.remove()
}

const isInForeground = () => AppState.currentState !== 'background' || openPrompts > 0

/** False once the phone is locked or another app is open: no camera is watched then, and nobody is talked to. */
export const useIsInForeground = () => useSyncExternalStore(subscribe, isInForeground)
