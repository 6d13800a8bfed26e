import { createContext, useContext, type ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'

import { Colors } from './colors'
import { Directed } from './directed'
import { DoubleTapShield, recordPress } from './doubleTapShield'

/** Maximum width of the app: that of a large phone. In a wider window the app is centred. */
const MAX_WIDTH = 480

interface Size {
  width: number
  height: number
  left: number
  /**
   * Only in a landscape view that is shown rotated by 90° in an upright window: the width of that
   * window.
   */
  turnedIn?: number
}

export const FrameSize = createContext<Size>({ width: 0, height: 0, left: 0 })

/** Size of the area for screens, and its left offset in the window. */
export const useFrame = () => useContext(FrameSize)

export function Frame({ children }: { children: ReactNode }) {
  const window = useWindowDimensions()
  const width = Math.min(window.width, MAX_WIDTH)
  const size = { width, height: window.height, left: (window.width - width) / 2 }
  return (
    <Directed style={styles.window} onStartShouldSetResponderCapture={recordPress}>
      <View style={[styles.frame, { width }]}>
        <FrameSize value={size}>{children}</FrameSize>
      </View>
      <DoubleTapShield />
    </Directed>
  )
}

const styles = StyleSheet.create({
  window: { flex: 1, alignItems: 'center', backgroundColor: Colors.littleGray },
  frame: { flex: 1, backgroundColor: Colors.white },
})
