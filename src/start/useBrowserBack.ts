import { useEffect } from 'react'
import { Platform } from 'react-native'

import { onBackKey } from '@/platform/backKey'

import { NavigationService } from '@/app/navigation/navigationService'

/** A browser's back button closes the top card, as a phone's key does without our help. */
export function useBrowserBack() {
  useEffect(() => {
    if (Platform.OS !== 'web') return
    return onBackKey(() => {
      const canGoBack = !!NavigationService.getTopLevelNavigator()?.canGoBack()
      NavigationService.goBack()
      return canGoBack
    })
  }, [])
}
