import { useEffect } from 'react'
import { Platform } from 'react-native'

/**
 * Tabs that aren't shown and cards that lie under another are hidden from screen readers by the
 * navigator. A browser's keyboard shall not find them either.
 */
export function useBrowserReach() {
  useEffect(() => {
    if (Platform.OS !== 'web') return
    const observer = new MutationObserver((changes) => {
      for (const { target } of changes) {
        const element = target as HTMLElement
        element.inert = element.getAttribute('aria-hidden') === 'true'
      }
    })
    observer.observe(document.body, { subtree: true, attributeFilter: ['aria-hidden'] })
    return () => observer.disconnect()
  }, [])
}
