import { useEffect } from 'react'
import { Platform } from 'react-native'

import { onBackKey } from '@/platform/backKey'

import { NavigationService } from '@/app/navigation/navigationService'

/** Lets the browser's back button close the top card, as the navigator does on phones. */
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
