import { BackHandler } from 'react-native'

/**
 * Asks for a phone's back key. Who asked last is told first, and the key goes no further when the
 * listener gives true. Returns how to stop listening.
 */
export function onBackKey(listener: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', listener)
  return () => subscription.remove()
}
