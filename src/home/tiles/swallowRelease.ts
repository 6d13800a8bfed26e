import { Platform } from 'react-native'

/**
 * A long press opens a screen under the finger. When that is lifted, a browser would click on whatever
 * the new screen shows there; phones don't.
 */
export function swallowRelease() {
  if (Platform.OS !== 'web') return
  const release = (event: TouchEvent) => {
    if (event.type === 'touchend') event.preventDefault()
    document.removeEventListener('touchend', release, true)
    document.removeEventListener('touchstart', release, true)
  }
  document.addEventListener('touchend', release, { capture: true, passive: false })
  document.addEventListener('touchstart', release, true)
}
