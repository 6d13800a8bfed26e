import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef, type RefObject } from 'react'
import { BackHandler, Platform, type View } from 'react-native'

import { useTimer } from '@/ui'

import { type Sheet } from './useSheet'

/**
 * The back button (Android) and the Escape key (web) go back one step at a time. On the web the
 * sheet also gets the focus, so that the Tab key doesn't reach the page below it.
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
    // Without `preventScroll` the browser would scroll to the card, which is still sliding in.
    const element = card.current as unknown as HTMLElement | null
    element?.focus({ preventScroll: true })
    window.addEventListener('keydown', press)
    return () => window.removeEventListener('keydown', press)
  }, [isFocused, card])
}

/** Delay (ms) until the new view has slid in and can get the focus. */
const FOCUS_DELAY = 100

/** Web: when the focused view is hidden, moves the keyboard focus to the view that replaces it. */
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
