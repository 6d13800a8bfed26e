import { useMemo, useState, type RefObject } from 'react'
import { Platform } from 'react-native'
import { Gesture, type GestureType } from 'react-native-gesture-handler'
import { Easing, runOnJS, useSharedValue, withTiming } from 'react-native-reanimated'

import { makeVibration } from '@/app/utils/vibration'
import { useFrame } from '@/ui'

import { closingTime, viewAfterDrag, isClosing, type SheetView } from './drag'
import { type ViewMode } from '../panelProps'
import { type SheetValues } from './useSheetMotion'

/**
 * Width (points) of the strips along the left and right edge of the screen where the sheet ignores
 * drags, so that the system's back gesture works there.
 */
const EDGE = 10
/**
 * Distance (points) from which a drag counts. On iOS the first gesture to activate wins, and a
 * ScrollView activates after 10 points: the sheet waits longer, so that scrolling wins.
 */
const DRAG_DISTANCE = Platform.OS === 'ios' ? 16 : 8

const turning = { duration: 450, easing: Easing.bezier(0.28, 0.21, 0.11, 1) }
const snapping = { duration: 100, easing: Easing.linear }
const returning = { duration: 60, easing: Easing.linear }

interface SheetState {
  mode: ViewMode
  view: SheetView
  /** True if the service has a panel to switch to. */
  hasPanel: boolean
  onView(view: SheetView): void
  onClosed(): void
}

/**
 * Drag gesture of the sheet: pulls the card down, or switches between panel and settings. If the
 * page under the finger isn't scrolled to its top, the drag only scrolls this page.
 */
export function useSheetDrag(
  { mode, view, hasPanel, onView, onClosed }: SheetState,
  { pulled, turned, goal, viewHeight }: SheetValues,
) {
  const { height } = useFrame()
  const listScrolled = useSharedValue(0)
  const settingsScrolled = useSharedValue(0)
  /** True while a panel handles the drag itself; the sheet then ignores it. */
  const isPanelDragging = useSharedValue(false)
  const isScrolling = useSharedValue(false)
  /** Finger position when the sheet started to follow it. */
  const start = useSharedValue(0)
  /**
   * What the current drag does: pull the card down, or switch views. Undefined until its direction
   * is clear.
   */
  const dragAction = useSharedValue<'pull' | 'turn' | undefined>(undefined)

  const pages = useMemo(
    () => ({
      list: { gesture: Gesture.Native(), onScroll: (y: number) => listScrolled.set(y) },
      settings: { gesture: Gesture.Native(), onScroll: (y: number) => settingsScrolled.set(y) },
    }),
    [listScrolled, settingsScrolled],
  )

  function switchTo(next: SheetView, how: object = turning) {
    'worklet'
    if (next !== goal.get()) {
      goal.set(next)
      runOnJS(makeVibration)()
      runOnJS(onView)(next)
    }
    turned.set(withTiming(next === 'setting' ? 1 : 0, how))
  }

  const canTurn = mode !== 'model_list' && hasPanel
  const canClose = mode !== 'full' && (!canTurn || view === 'ctrl')

  const [ref] = useState<RefObject<GestureType | undefined>>({ current: undefined })
  const drag = Gesture.Pan()
    .withRef(ref)
    .enabled(canTurn || canClose)
    .activeOffsetY([-DRAG_DISTANCE, DRAG_DISTANCE])
    .failOffsetX([-24, 24])
    .hitSlop({ left: -EDGE, right: -EDGE })
    .simultaneousWithExternalGesture(pages.list.gesture, pages.settings.gesture)
    .onStart(({ translationY }) => {
      const page = mode === 'model_list' ? listScrolled : settingsScrolled
      const isInPage = mode === 'model_list' || view === 'setting'
      isScrolling.set(isInPage && page.get() > 0)
      start.set(translationY)
      dragAction.set(canTurn ? undefined : 'pull')
    })
    .onUpdate(({ translationY }) => {
      if (isScrolling.get() || isPanelDragging.get()) return
      const moved = translationY - start.get()
      if (!dragAction.get() && moved) dragAction.set(canClose && moved > 0 ? 'pull' : 'turn')
      if (dragAction.get() === 'pull') pulled.set(Math.max(0, moved))
      else {
        const from = view === 'setting' ? 1 : 0
        turned.set(Math.min(1, Math.max(0, from - moved / viewHeight.get())))
      }
    })
    .onEnd(({ translationY, velocityY }, isDone) => {
      if (isScrolling.get() || isPanelDragging.get()) return
      const release = { moved: translationY, speed: velocityY }
      if (dragAction.get() === 'pull') {
        if (!isDone || !isClosing(release)) pulled.set(withTiming(0, returning))
        else {
          const how = { duration: closingTime(release), easing: Easing.linear }
          pulled.set(withTiming(height, how, () => runOnJS(onClosed)()))
        }
      } else {
        const next = isDone ? viewAfterDrag({ mode, view, ...release }) : view
        switchTo(next, next === view ? snapping : turning)
      }
    })

  return {
    drag,
    /** Ref of the drag gesture, so that sliders on a panel can block it. */
    ref,
    pages,
    turnTo: switchTo,
    /** For panels: call with false to handle a drag in the panel itself, and with true afterwards. */
    shouldParentPan: (isEnabled: boolean) => isPanelDragging.set(!isEnabled),
  }
}

/** Scrollable page inside the sheet: its gesture, and a callback for its scroll position. */
export type ScrollPage = ReturnType<typeof useSheetDrag>['pages']['list']
