import { Platform } from 'react-native'

/**
 * Call it at the end of a drag: a browser would take it for a press on the button that the drag began
 * on. Phones know the difference.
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
