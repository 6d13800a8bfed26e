import { Platform } from 'react-native'

/**
 * Call this at the end of a drag. Otherwise browsers fire a click on the button where the drag
 * began; phones don't.
 */
export function swallowClick() {
  if (Platform.OS !== 'web') return
  const swallow = (event: MouseEvent) => {
    event.preventDefault()
    event.stopPropagation()
  }
  window.addEventListener('click', swallow, { capture: true })
  setTimeout(() => window.removeEventListener('click', swallow, { capture: true }))
}
