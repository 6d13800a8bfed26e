import { BackHandler } from 'react-native'

/**
 * Listens to the phone's back button. The latest listener is called first; if it returns true, the
 * others aren't called. Returns the function that unsubscribes.
 */
export function onBackKey(listener: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', listener)
  return () => subscription.remove()
}
