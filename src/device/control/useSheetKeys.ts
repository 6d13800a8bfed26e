import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import { BackHandler, Platform } from 'react-native'

import { type Sheet } from './useSheet'

/** Dialogs above the sheet have the keys for themselves. */
const hasDialog = () => !!document.querySelector('[aria-modal="true"], [role="menu"]')

/** A phone's back key and a browser's Escape key go back one step at a time. */
export function useSheetKeys(sheet: Sheet) {
  const back = useEffectEvent(() => sheet.stepBack())
  const isFocused = useIsFocused()
  useEffect(() => {
    if (!isFocused) return
    if (Platform.OS !== 'web') {
      const key = BackHandler.addEventListener('hardwareBackPress', () => {
        back()
        return true
      })
      return () => key.remove()
    }
    const press = ({ key }: KeyboardEvent) => {
      if (key === 'Escape' && !hasDialog()) back()
    }
    window.addEventListener('keydown', press)
    return () => window.removeEventListener('keydown', press)
  }, [isFocused])
}
