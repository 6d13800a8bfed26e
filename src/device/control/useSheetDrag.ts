import { useMemo, useState, type RefObject } from 'react'
import { Platform } from 'react-native'
import { Gesture, type GestureType } from 'react-native-gesture-handler'
import { Easing, runOnJS, useSharedValue, withTiming } from 'react-native-reanimated'

import { makeVibration } from '@/app/utils/vibration'
import { useFrame } from '@/ui'

import { closingTime, viewAfterDrag, isClosing, type SheetView } from './drag'
import { type ViewMode } from '../panelProps'
import { type SheetValues } from './useSheetMotion'

/** Drags that start this close to the side are the phone's own. */
const EDGE = 10
/** On iPhones the first to begin has the drag, and a panel that scrolls begins after 10 points. */
const DRAG_DISTANCE = Platform.OS === 'ios' ? 16 : 8

const turning = { duration: 450, easing: Easing.bezier(0.28, 0.21, 0.11, 1) }
const snapping = { duration: 100, easing: Easing.linear }
const returning = { duration: 60, easing: Easing.linear }

interface SheetState {
  mode: ViewMode
  face: SheetView
  /** There is a panel to turn to. */
  hasPanel: boolean
  onFace(face: SheetView): void
  onClosed(): void
}

/**
 * The one drag of the sheet: it pulls the card down or turns it between its two faces. A drag that
 * starts in a page that is scrolled down only scrolls that page.
 */
export function useSheetDrag(
  { mode, face, hasPanel, onFace, onClosed }: SheetState,
  { pulled, turned, goal, faceHeight }: SheetValues,
) {
  const { height } = useFrame()
  const listScrolled = useSharedValue(0)
  const settingsScrolled = useSharedValue(0)
  /** A panel follows a drag of its own. */
  const isPanelDragging = useSharedValue(false)
  const isScrolling = useSharedValue(false)
  /** Where the finger was when the sheet began to follow it. */
  const start = useSharedValue(0)
  /** The card is pulled down, or its faces are turned; open until the finger has chosen a way. */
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
      runOnJS(onFace)(next)
    }
    turned.set(withTiming(next === 'setting' ? 1 : 0, how))
  }

  const canTurn = mode !== 'model_list' && hasPanel
  const canClose = mode !== 'full' && (!canTurn || face === 'ctrl')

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
      const isInPage = mode === 'model_list' || face === 'setting'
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
        const from = face === 'setting' ? 1 : 0
        turned.set(Math.min(1, Math.max(0, from - moved / faceHeight.get())))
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
        const next = isDone ? viewAfterDrag({ mode, face, ...release }) : face
        switchTo(next, next === face ? snapping : turning)
      }
    })

  return {
    drag,
    /** For what must not be dragged together with the sheet. */
    ref,
    pages,
    turnTo: switchTo,
    /** Panels take the drag away with false and give it back with true. */
    shouldParentPan: (isEnabled: boolean) => isPanelDragging.set(!isEnabled),
  }
}

/** A page inside the sheet that scrolls by itself, and tells how far. */
export type ScrollPage = ReturnType<typeof useSheetDrag>['pages']['list']
