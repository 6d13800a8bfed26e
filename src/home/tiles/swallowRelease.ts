import { Platform } from 'react-native'

/**
 * A long press opens a screen under the finger. When that is lifted, a browser would click on whatever
 * the new screen shows there; phones don't.
 */
export function swallowRelease() {
  if (Platform.OS !== 'web') return
  const once = new AbortController()
  const release = (event: Event) => {
    if (event.type === 'touchend') event.preventDefault()
    once.abort()
  }
  // A mouse has no touch that ends.
  for (const name of ['touchend', 'touchstart', 'mouseup']) {
    document.addEventListener(name, release, { capture: true, passive: false, signal: once.signal })
  }
}
