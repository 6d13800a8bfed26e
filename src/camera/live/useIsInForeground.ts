import { useSyncExternalStore } from 'react'
import { AppState } from 'react-native'

let openPrompts = 0

/**
 * Runs a permission prompt. Android pauses the app while the prompt is open, which must not count
 * as leaving the app.
 */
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

/**
 * Whether the app is in the foreground. Live pictures and calls stop once the phone is locked or
 * another app is open.
 */
export const useIsInForeground = () => useSyncExternalStore(subscribe, isInForeground)
