import { Platform } from 'react-native'

/**
 * Ignores the release of a long press that has opened a screen. On the web, the release would click
 * on whatever the new screen shows under the finger.
 */
export function swallowRelease() {
  if (Platform.OS !== 'web') return
  const once = new AbortController()
  const release = (event: Event) => {
    if (event.type === 'touchend') event.preventDefault()
    once.abort()
  }
  // `mouseup` ends a press with the mouse. `touchstart` removes the listeners if the release was
  // missed.
  for (const name of ['touchend', 'touchstart', 'mouseup']) {
    document.addEventListener(name, release, { capture: true, passive: false, signal: once.signal })
  }
}
