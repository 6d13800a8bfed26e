import { useEffect, useMemo } from 'react'
import { Platform } from 'react-native'
import {
  Easing,
  runOnJS,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
  type EasingFunction,
  type SharedValue,
} from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { isRTL } from '@/i18n'
import { useFrame } from '@/ui'

import { type SheetView } from './drag'
import { type ViewMode } from '../panelProps'

/** Distance of the card from the top of the screen. */
const CARD_TOP = 50
const TITLE_HEIGHT = 75
/** Height of the header without the status bar. */
const HEADER_HEIGHT = 175

/** Extra height of the header, which is visible behind the card's rounded corners. */
const CORNER = 15

const useHeaderHeight = () => HEADER_HEIGHT + Math.max(20, useSafeAreaInsets().top)

/** Distance of the panel and the settings from the top of the screen. */
export function useViewTop(isFull: boolean) {
  const headerHeight = useHeaderHeight()
  return isFull ? headerHeight : CARD_TOP + TITLE_HEIGHT
}

const forward = isRTL ? -1 : 1

/**
 * Ignores negative progress: in slow browsers, the time of an animation's first frame can lie
 * before its start, and the sheet would jump back.
 */
const fromStart = (easing: EasingFunction) => (progress: number) => {
  'worklet'
  return easing(Math.max(0, progress))
}
const linear = (duration: number) => ({ duration, easing: fromStart(Easing.linear) })
const sliding = { duration: 100, easing: fromStart(Easing.out(Easing.quad)) }

/** Web: elements that were moved off-screen can still get the focus, so hide them. */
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

/** Animated positions of the sheet's layers, which change without re-rendering. */
export function useSheetMotion(opensIn: ViewMode, view: SheetView) {
  const { width, height } = useFrame()
  const headerHeight = useHeaderHeight()

  /** How far the card is pulled down, in points. */
  const pulled = useSharedValue(opensIn === 'full' ? 0 : height)
  /** Animation progress: 0 shows the tile's list, 1 a single service. */
  const service = useSharedValue(opensIn === 'model_list' ? 0 : 1)
  /** Animation progress: 0 shows the card, 1 the full screen. */
  const full = useSharedValue(opensIn === 'full' ? 1 : 0)
  /** Animation progress: 0 shows the panel, 1 the settings. */
  const turned = useSharedValue(view === 'setting' ? 1 : 0)
  /** View that `turned` shows now, or will show at the end of the animation. */
  const goal = useSharedValue<SheetView>(view)
  const viewHeight = useSharedValue(height)

  useEffect(() => move(pulled, 0, linear(200)), [pulled])

  // If a drag or a button has changed the view, `goal` is already set and the animation is running.
  // Any other change, such as selecting a service without a panel, isn't animated.
  useEffect(() => {
    if (goal.get() === view) return
    goal.set(view)
    turned.set(view === 'setting' ? 1 : 0)
  }, [view, goal, turned])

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
      transform: [{ translateY: -turned.value * viewHeight.value }],
      ...shownWhen(turned.value < 1),
    })),
    settings: useAnimatedStyle(() => ({
      transform: [{ translateY: (1 - turned.value) * viewHeight.value }],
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
    values: { pulled, turned, goal, viewHeight },
    styles,
    moves,
  }
}

export type SheetValues = ReturnType<typeof useSheetMotion>['values']
