import { useState } from 'react'
import { StyleSheet, type ScrollViewProps } from 'react-native'

import { Gradient } from './gradient'

const HEIGHT = 24
/**
 * A shadow instead of a fade to white: if a row ends exactly at the edge of the view, a fade to
 * white wouldn't be visible there.
 */
const SHADOW = ['#6b7a7400', '#6b7a7438'] as const

/**
 * Scroll shadow for a vertical scroll view on a white background. Pass `watch` to the scroll view,
 * and render `fade` over it: the shadow shows while there is more content below.
 */
export function useScrollShadow() {
  const [height, setHeight] = useState(0)
  const [needed, setNeeded] = useState(0)
  const [isAtEnd, setAtEnd] = useState(false)
  const fits = needed <= height + 1

  const watch = {
    scrollEventThrottle: 32,
    onLayout: ({ nativeEvent }) => setHeight(nativeEvent.layout.height),
    onContentSizeChange: (_, all) => setNeeded(all),
    onScroll: ({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }) =>
      setAtEnd(contentOffset.y + layoutMeasurement.height > contentSize.height - HEIGHT / 2),
  } satisfies ScrollViewProps

  const fade = height > 0 && !fits && !isAtEnd && (
    <Gradient isUpright colours={SHADOW} style={styles.fade} />
  )
  return { height, fits, watch, fade }
}

const styles = StyleSheet.create({
  fade: {
    position: 'absolute',
    bottom: 0,
    start: 0,
    end: 0,
    height: HEIGHT,
    pointerEvents: 'none',
  },
})
