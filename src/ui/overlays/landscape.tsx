import { useContext, useMemo, type ReactNode } from 'react'
import { useWindowDimensions, type ViewStyle } from 'react-native'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'

import { FrameSize } from '../frame'

const noInsets = { top: 0, right: 0, bottom: 0, left: 0 }

/**
 * Position, size and safe area of an overlay. Landscape overlays, and all overlays above them, fill
 * the window. The app's orientation is locked, so they are rotated by 90° here if the window is
 * upright.
 */
export function useLandscape(isLandscape: boolean) {
  const { width, height } = useWindowDimensions()
  const frame = useContext(FrameSize)
  const insets = useContext(SafeAreaInsetsContext)
  return useMemo(() => {
    if (!isLandscape) return { style: undefined, frame, insets }
    if (height > width) {
      const { top, right, bottom, left } = insets ?? noInsets
      const style: ViewStyle = {
        top: '50%',
        left: '50%',
        right: 'auto',
        bottom: 'auto',
        width: height,
        height: width,
        marginTop: -width / 2,
        marginLeft: -height / 2,
        transform: [{ rotate: '90deg' }],
      }
      return {
        style,
        frame: { width: height, height: width, left: 0, turnedIn: width },
        insets: { top: right, right: bottom, bottom: left, left: top },
      }
    }
    // In a wide window the app is a column in the middle: extend the overlay to the window's edges.
    const style: ViewStyle = { left: -frame.left, right: -frame.left }
    return { style, frame: { width, height, left: 0 }, insets }
  }, [frame, height, insets, isLandscape, width])
}

type Room = Pick<ReturnType<typeof useLandscape>, 'frame' | 'insets'>

/** Provides the overlay's own size and safe area insets to its content. */
export const OverlayRoom = ({ frame, insets, children }: Room & { children: ReactNode }) => (
  <FrameSize value={frame}>
    <SafeAreaInsetsContext value={insets}>{children}</SafeAreaInsetsContext>
  </FrameSize>
)
