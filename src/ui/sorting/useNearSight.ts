import { startTransition, useCallback, useRef, useState } from 'react'
import { type View } from 'react-native'
import { runOnJS, useAnimatedReaction, useSharedValue } from 'react-native-reanimated'

import { useFrame } from '../frame'
import { rectInFrame } from '../turned'

import { type DragPage } from './useDragScroll'

/** Two half screens are in sight, and the others are drawn before they are. */
const RENDERED_BELOW = 5

/** Which part of a list is in sight, with a screen more above and below, so that only that is drawn. */
export function useVisibleWindow({ offset, ends, isSideways, turnedIn }: DragPage) {
  const { width, height } = useFrame()
  const list = useRef<View>(null)
  /**
   * How much of the list lies above the window, in steps of half a screen. Until that is measured the list
   * seems to lie so low that only one screen of it is near.
   */
  const [above, setAbove] = useState(2 - RENDERED_BELOW)
  const step = (isSideways ? width : height) / 2
  /** Where the list begins on its page. */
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
    y + entryHeight > (above - 2) * step && y < (above + RENDERED_BELOW) * step
  return { watch: { ref: list, onLayout: updateWindow }, isNear, top }
}
