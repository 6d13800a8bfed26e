import { useEffect } from 'react'
import { Platform } from 'react-native'

/**
 * Excludes hidden tabs and covered cards from keyboard navigation: the navigator hides them from
 * screen readers only.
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
