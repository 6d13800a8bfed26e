import { startTransition, useCallback, useRef, useState } from 'react'
import { type View } from 'react-native'
import { runOnJS, useAnimatedReaction, useSharedValue } from 'react-native-reanimated'

import { useFrame } from '../frame'
import { rectInFrame } from '../turned'

import { type DragPage } from './useDragScroll'

// Rendered part of the list, in half screens: the visible part, and what is rendered above and
// below it.
const VISIBLE = 2
const OVERSCAN_ABOVE = 2
const OVERSCAN_BELOW = 3

/** Windowing for a long list: renders only the visible part, and one more screen above and below it. */
export function useVisibleWindow({ offset, ends, isSideways, turnedIn }: DragPage) {
  const { width, height } = useFrame()
  const list = useRef<View>(null)
  /**
   * How far the list is scrolled past the start of the window, in half screens; negative if the
   * list begins further down. Until the list is measured, the initial value limits rendering to the
   * first screen.
   */
  const [above, setAbove] = useState(-OVERSCAN_BELOW)
  const step = (isSideways ? width : height) / 2
  /** Offset of the list from the top of the page's content. */
  const top = useSharedValue(0)

  const updateWindow = useCallback(
    () =>
      list.current?.measureInWindow((...rect) => {
        const { x, y } = rectInFrame(rect, turnedIn)
        const start = isSideways ? x : y
        startTransition(() => setAbove(Math.floor(-start / step)))
        top.set(start - ends.get().top + offset.get())
      }),
    [ends, isSideways, offset, step, top, turnedIn],
  )
  useAnimatedReaction(
    () => Math.floor(offset.value / step),
    (now, before) => {
      if (now !== before) runOnJS(updateWindow)()
    },
  )

  const isNear = (y: number, entryHeight: number) =>
    y + entryHeight > (above - OVERSCAN_ABOVE) * step &&
    y < (above + VISIBLE + OVERSCAN_BELOW) * step
  return { watch: { ref: list, onLayout: updateWindow }, isNear, top }
}
