/*
 * Draws a pressable heading with an arrow, and leaves opening the filter and tracking its state to
 * the caller.
 */
import { Image, StyleSheet, type GestureResponderEvent } from 'react-native'

import { ImageRegistry, Pressable, Space, Text, Type } from '@/ui'

interface FilterTitleProps {
  title: string
  isOpen: boolean
  /**
   * Gets the press event itself, because the device list measures the pressed title to tell the
   * filter where it is.
   */
  onPress(event: GestureResponderEvent): void
}

/** Page title that opens the filter of the page's list. */
export function FilterTitle({ title, isOpen, onPress }: FilterTitleProps) {
  const { common_icon_arrow_down, common_icon_arrow_up } = ImageRegistry.common
  return (
    <Pressable role="button" aria-expanded={isOpen} style={styles.title} onPress={onPress}>
      <Text role="heading" style={styles.text} numberOfLines={1}>
        {title}
      </Text>
      <Image
        source={isOpen ? common_icon_arrow_up : common_icon_arrow_down}
        style={styles.arrow}
        resizeMode="contain"
      />
    </Pressable>
  )
}

/**
 * The text may shrink, so a long title is cut before it pushes out the arrow.
 */
const styles = StyleSheet.create({
  title: { height: '100%', flexDirection: 'row', alignItems: 'center', gap: Space.xs },
  text: { ...Type.section, flexShrink: 1 },
  arrow: { width: 12, height: 12 },
})
