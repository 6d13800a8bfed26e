import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef, type RefObject } from 'react'
import { BackHandler, Platform, type View } from 'react-native'

import { useTimer } from '@/ui'

import { type Sheet } from './useSheet'

/**
 * A phone's back key and a browser's Escape key go back one step at a time. In a browser the Tab key
 * goes on from the card, not from what lies under it.
 */
export function useSheetKeys(sheet: Sheet, card: RefObject<View | null>) {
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
      if (key === 'Escape') back()
    }
    // The card is still on its way up: the page must not scroll to it.
    const element = card.current as unknown as HTMLElement | null
    element?.focus({ preventScroll: true })
    window.addEventListener('keydown', press)
    return () => window.removeEventListener('keydown', press)
  }, [isFocused, card])
}

/** So long a side that turns up takes to be in sight. */
const FOCUS_DELAY = 100

/** In a browser the keyboard goes along when the side that it was on turns away. */
export function useFocusOnTurn(side: RefObject<View | null>, isShown: boolean) {
  const wasShown = useRef(isShown)
  const timer = useTimer()
  useEffect(() => {
    if (Platform.OS !== 'web' || wasShown.current === isShown) return
    wasShown.current = isShown
    if (!isShown) return timer.stop()
    timer.start(() => {
      const element = side.current as unknown as HTMLElement | null
      if (document.activeElement === document.body) element?.focus({ preventScroll: true })
    }, FOCUS_DELAY)
  }, [isShown, side, timer])
}
