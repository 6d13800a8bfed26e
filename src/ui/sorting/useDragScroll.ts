import { useEffect, useMemo } from 'react'
import { Platform } from 'react-native'
import type Animated from 'react-native-reanimated'
import {
  scrollTo,
  useAnimatedProps,
  useAnimatedRef,
  useFrameCallback,
  useScrollOffset,
  useSharedValue,
  type SharedValue,
} from 'react-native-reanimated'

import { useFrame } from '../frame'
import { rectInFrame } from '../turned'

import { type Run } from './places'

/**
 * Distance (points) from the top or bottom of the page within which a dragged entry makes the page
 * auto-scroll.
 */
const EDGE = 90
/** Maximum auto-scroll speed, in points per ms. */
const SPEED = 0.54
/** Maximum frame time (ms) that counts: after a slow frame, the list would jump. */
const MAX_FRAME_TIME = 50

/** Scroll state of the page on which entries are dragged. */
export interface DragPage extends Run {
  offset: SharedValue<number>
  /**
   * Distance of the finger from the top of the window, or from its left edge if the page scrolls
   * horizontally; negative while nothing is dragged.
   */
  finger: SharedValue<number>
  /**
   * Top and bottom edge of the page's visible part, in the window; left and right edge if it
   * scrolls horizontally.
   */
  ends: SharedValue<{ top: number; bottom: number }>
}

/**
 * Props for a scroll view whose entries can be dragged. During a drag the finger doesn't scroll it,
 * but it auto-scrolls when the finger nears its top or bottom.
 */
export function useDragScroll(isSideways?: boolean) {
  const { turnedIn } = useFrame()
  const ref = useAnimatedRef<Animated.ScrollView>()
  const offset = useScrollOffset(ref)
  const finger = useSharedValue(-1)
  const ends = useSharedValue({ top: 0, bottom: 0 })

  useFrameCallback(({ timeSincePreviousFrame }) => {
    if (finger.value < 0) return
    const above = ends.value.top + EDGE - finger.value
    const below = finger.value - ends.value.bottom + EDGE
    const depth = Math.min(Math.max(above, below, 0) / EDGE, 1)
    if (depth <= 0) return
    const distance = depth * SPEED * Math.min(timeSincePreviousFrame ?? 0, MAX_FRAME_TIME)
    const to = offset.value + (below > above ? distance : -distance)
    scrollTo(ref, isSideways ? to : 0, isSideways ? 0 : to, false)
  })

  const animatedProps = useAnimatedProps(() => ({ scrollEnabled: finger.value < 0 }))

  // Browsers ignore a change of `scrollEnabled` during a touch. So there, cancel the touch moves to
  // keep the page from scrolling.
  useEffect(() => {
    if (Platform.OS !== 'web') return
    const stop = (event: TouchEvent) => {
      if (finger.value >= 0 && event.cancelable) event.preventDefault()
    }
    document.addEventListener('touchmove', stop, { passive: false })
    return () => document.removeEventListener('touchmove', stop)
  }, [finger])

  const onLayout = () =>
    ref.current?.getNativeScrollRef()?.measureInWindow((...rect) => {
      const { x, y, width, height } = rectInFrame(rect, turnedIn)
      ends.value = isSideways ? { top: x, bottom: x + width } : { top: y, bottom: y + height }
    })

  const page = useMemo(
    (): DragPage => ({ offset, finger, ends, isSideways, turnedIn }),
    [offset, finger, ends, isSideways, turnedIn],
  )
  return { page, scroller: { ref, animatedProps, onLayout } }
}
