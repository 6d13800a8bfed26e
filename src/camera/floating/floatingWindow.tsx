import { useMemo, useState, type ReactNode } from 'react'
import { PanResponder, StyleSheet, View } from 'react-native'

import { Colors, swallowClick, useFrame } from '@/ui'

import { initialDrag, positionOf, WINDOW } from './place'

const isDrag = (dx: number, dy: number) => Math.hypot(dx, dy) > 4

/** Draggable window above all screens; dragging doesn't re-render its content. */
export function FloatingWindow({ children }: { children: ReactNode }) {
  const screen = useFrame()
  const [drag, setDrag] = useState(() => initialDrag(screen))

  const responder = useMemo(
    () =>
      PanResponder.create({
        onStartShouldSetPanResponder: () => true,
        // A press on a button in the window only becomes a drag once the finger has moved a few
        // pixels.
        onMoveShouldSetPanResponder: (_, { dx, dy }) => isDrag(dx, dy),
        onPanResponderTerminationRequest: () => false,
        onPanResponderGrant: () =>
          setDrag((last) => ({ ...positionOf(last, screen), dx: 0, dy: 0 })),
        onPanResponderMove: (_, { dx, dy }) => setDrag((last) => ({ ...last, dx, dy })),
        onPanResponderRelease: (_, { dx, dy }) => isDrag(dx, dy) && swallowClick(),
      }),
    [screen],
  )

  return (
    <View
      testID="FloatCameraView"
      style={[styles.window, positionOf(drag, screen)]}
      {...responder.panHandlers}
    >
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  window: {
    position: 'absolute',
    ...WINDOW,
    borderWidth: 2,
    borderRadius: 8,
    borderColor: Colors.white,
    overflow: 'hidden',
    backgroundColor: Colors.dark,
    userSelect: 'none',
  },
})
