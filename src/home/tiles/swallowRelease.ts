import { Platform } from 'react-native'

/**
 * Ignores the release of a long press that has opened a screen under the finger. On the web, it
 * would click on whatever the new screen shows there.
 */
export function swallowRelease() {
  if (Platform.OS !== 'web') return
  const once = new AbortController()
  const release = (event: Event) => {
    if (event.type === 'touchend') event.preventDefault()
    once.abort()
  }
  // A mouse ends its press with `mouseup`. `touchstart` stops listening if the release was missed.
  for (const name of ['touchend', 'touchstart', 'mouseup']) {
    document.addEventListener(name, release, { capture: true, passive: false, signal: once.signal })
  }
}
