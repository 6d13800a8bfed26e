import { useEffect } from 'react'
import { Platform } from 'react-native'

import { NavigationService } from './navigationService'

/** A browser's back button closes the top card, as a phone's does, and leaves the app from the last. */
export function useBrowserBack() {
  useEffect(() => {
    if (Platform.OS !== 'web') return
    const stay = () => history.pushState('stay', '')
    const goBack = () => {
      if (!NavigationService.getTopLevelNavigator()?.canGoBack()) return history.back()
      NavigationService.goBack()
      stay()
    }
    if (history.state !== 'stay') stay()
    window.addEventListener('popstate', goBack)
    return () => window.removeEventListener('popstate', goBack)
  }, [])
}
