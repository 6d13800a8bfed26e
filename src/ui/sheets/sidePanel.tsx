/*
 * Sizes a drawer to 80% of the frame's width and its full height, and places it against the side
 * that it slides in from. `DirectionSlideModal` does the opening, closing and animation, driven by
 * the caller's `ref` or a tap on the backdrop.
 */
import { type ReactNode, type Ref } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { isRTL } from '@/i18n'

import { Colors } from '../colors'
import { useFrame } from '../frame'
import { Space } from '../sizes'
import { Deferred } from '../deferred'

import { DirectionSlideModal } from './directionSlideModal'
import { type ModalControl } from './modal'

interface SidePanelProps {
  ref: Ref<ModalControl>
  /**
   * Names the dialog for screen readers; it isn't drawn.
   */
  label: string
  /** Footer below the scrolling content: one button, or two side by side. */
  foot: ReactNode
  children: ReactNode
}

/** Drawer from the right (in RTL from the left), for a list's filters. */
export function SidePanel({ ref, label, foot, children }: SidePanelProps) {
  const { width, left, height } = useFrame()
  const { top, bottom } = useSafeAreaInsets()
  // In a frame 400 wide that starts at 100, the panel is 320 wide and `offsetX` is 100 + 80 = 180.
  // `DirectionSlideModal` subtracts the 100 again, so the panel ends at the frame's right edge.
  const own = Math.round(width * 0.8)
  return (
    <DirectionSlideModal
      ref={ref}
      direction={isRTL ? 'left' : 'right'}
      offsetX={left + (isRTL ? 0 : width - own)}
      cancelable
      backdropColor={Colors.black50}
    >
      <View
        role="dialog"
        aria-label={label}
        style={[styles.panel, { width: own, height, paddingTop: top, paddingBottom: bottom }]}
      >
        <ScrollView contentContainerStyle={styles.content}>
          <Deferred>{children}</Deferred>
        </ScrollView>
        <View style={styles.foot}>{foot}</View>
      </View>
    </DirectionSlideModal>
  )
}

const styles = StyleSheet.create({
  panel: { backgroundColor: Colors.white },
  content: { padding: Space.m, paddingBottom: Space.xl },
  foot: { flexDirection: 'row', gap: Space.m, padding: Space.m },
})
