import { useEffect, useMemo } from 'react'
import { Platform } from 'react-native'
import {
  Easing,
  runOnJS,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { isRTL } from '@/i18n'
import { useFrame } from '@/ui'

import { type SheetView } from './drag'
import { type ViewMode } from '../panelProps'

/** Where the card begins below the top of the screen. */
const CARD_TOP = 50
const TITLE_HEIGHT = 75
/** What the header needs below the phone's status bar. */
const HEADER_HEIGHT = 175

/** The header shows behind the card's round corners. */
const CORNER = 15

const useHeaderHeight = () => HEADER_HEIGHT + Math.max(20, useSafeAreaInsets().top)

/** Where a service's panel and settings begin below the top of the screen. */
export function useViewTop(isFull: boolean) {
  const headerHeight = useHeaderHeight()
  return isFull ? headerHeight : CARD_TOP + TITLE_HEIGHT
}

const forward = isRTL ? -1 : 1
const linear = (duration: number) => ({ duration, easing: Easing.linear })
const sliding = { duration: 100, easing: Easing.out(Easing.quad) }

/** In a browser the keyboard reaches whatever is not hidden, in sight or not. */
function shownWhen(isInSight: boolean): object {
  'worklet'
  return Platform.OS === 'web' ? { visibility: isInSight ? 'inherit' : 'hidden' } : {}
}

const move = (value: SharedValue<number>, to: number, how: object, then?: () => void) =>
  value.set(
    withTiming(to, how, (finished) => {
      if (finished && then) runOnJS(then)()
    }),
  )

/** The places of the sheet's layers. They move by themselves, without drawing anything anew. */
export function useSheetMotion(opensIn: ViewMode, face: SheetView) {
  const { width, height } = useFrame()
  const headerHeight = useHeaderHeight()

  /** How far the card is pulled down, in points. */
  const pulled = useSharedValue(opensIn === 'full' ? 0 : height)
  /** From the tile's list, 0, to one service, 1. */
  const service = useSharedValue(opensIn === 'model_list' ? 0 : 1)
  /** From the card, 0, to the full screen, 1. */
  const full = useSharedValue(opensIn === 'full' ? 1 : 0)
  /** From the panel, 0, to the settings, 1. */
  const turned = useSharedValue(face === 'setting' ? 1 : 0)
  /** The face that `turned` is at or on its way to. */
  const goal = useSharedValue<SheetView>(face)
  const faceHeight = useSharedValue(height)

  useEffect(() => move(pulled, 0, linear(200)), [pulled])

  // Drags turn the sheet before anything is drawn; whatever else changes the face shows at once.
  useEffect(() => {
    if (goal.get() === face) return
    goal.set(face)
    turned.set(face === 'setting' ? 1 : 0)
  }, [face, goal, turned])

  const styles = {
    card: useAnimatedStyle(() => ({
      top: CARD_TOP + full.value * (headerHeight - CARD_TOP),
      transform: [{ translateY: pulled.value }],
    })),
    header: useAnimatedStyle(() => ({
      transform: [{ translateY: (full.value - 1) * (headerHeight + CARD_TOP) }],
    })),
    list: useAnimatedStyle(() => ({
      transform: [{ translateX: -service.value * width * forward }],
      ...shownWhen(service.value < 1),
    })),
    service: useAnimatedStyle(() => ({
      transform: [{ translateX: (1 - service.value) * width * forward }],
      ...shownWhen(service.value > 0),
    })),
    title: useAnimatedStyle(() => ({
      height: (1 - full.value) * TITLE_HEIGHT,
      opacity: 1 - full.value,
      ...shownWhen(full.value < 1),
    })),
    panel: useAnimatedStyle(() => ({
      transform: [{ translateY: -turned.value * faceHeight.value }],
      ...shownWhen(turned.value < 1),
    })),
    settings: useAnimatedStyle(() => ({
      transform: [{ translateY: (1 - turned.value) * faceHeight.value }],
      ...shownWhen(turned.value > 0),
    })),
  }

  const moves = useMemo(
    () => ({
      toService: () => move(service, 1, sliding),
      toList: (then: () => void) => move(service, 0, linear(100), then),
      toFull: () => move(full, 1, linear(150)),
      toCard: (then: () => void) => move(full, 0, linear(150), then),
      close: (then: () => void) => move(pulled, height, linear(300), then),
    }),
    [service, full, pulled, height],
  )

  return {
    headerHeight: headerHeight + CORNER,
    values: { pulled, turned, goal, faceHeight },
    styles,
    moves,
  }
}

export type SheetValues = ReturnType<typeof useSheetMotion>['values']
