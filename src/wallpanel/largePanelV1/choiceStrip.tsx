import { useEffect, useEffectEvent, useRef, useState, type ReactNode } from 'react'
import { Platform, ScrollView, StyleSheet, View, type ViewStyle } from 'react-native'

import { isRTL, lan_str } from '@/i18n'
import { ImageRegistry, PictureButton, scrolledFromStart, scrollFromStart, Space } from '@/ui'

const GAP = Space.m

/** CSS scroll snapping for the web, where `snapToInterval` has no effect. */
const snapping = Platform.OS === 'web' && {
  strip: { scrollSnapType: 'x mandatory' } as ViewStyle,
  item: { scrollSnapAlign: 'center' } as ViewStyle,
}

interface ChoiceStripProps {
  /**
   * Width of each item. If set, the strip is a carousel: it snaps to the centre of an item, and the
   * second item is in the centre at first.
   */
  itemWidth?: number
  children: ReactNode[]
}

/**
 * Horizontally scrolling list of choices. The arrow at either end is visible while there are more
 * choices in that direction, and scrolls to them.
 */
export function ChoiceStrip({ itemWidth, children }: ChoiceStripProps) {
  const strip = useRef<ScrollView>(null)
  const [x, setX] = useState(0)
  const [shown, setShown] = useState(0)
  const [all, setAll] = useState(0)
  const longest = Math.max(0, all - shown)
  /** Margin before the first and after the last item, so that they can be scrolled to the centre too. */
  const edge = itemWidth ? Math.max(0, (shown - itemWidth) / 2) : 0
  const step = itemWidth ? itemWidth + GAP : shown / 2
  const { icon_zuzezI_left: towardsLeft, icon_zuzezI_right: towardsRight } = ImageRegistry.common

  const scrollTo = (to: number, isAnimated?: boolean) =>
    scrollFromStart(strip.current, Math.min(Math.max(0, to), longest), longest, isAnimated)

  const hasOpened = useRef(false)
  const open = useEffectEvent(() => {
    // Scrolls to the second item once the margins are laid out: before that, the strip can't scroll
    // far enough.
    if (hasOpened.current || !itemWidth || longest < step * (children.length - 1) - 1) return
    hasOpened.current = true
    scrollTo(step, false)
  })
  useEffect(() => open(), [longest])

  const arrow = (isForward: boolean) => (
    <PictureButton
      label={lan_str(isForward ? 'device_yk_hite_next' : 'device_yk_hite_pre')}
      picture={isForward === isRTL ? towardsLeft : towardsRight}
      style={(isForward ? x >= longest - 1 : x <= 1) && styles.hidden}
      disabled={isForward ? x >= longest - 1 : x <= 1}
      onPress={() => scrollTo(x + (isForward ? step : -step))}
    />
  )

  return (
    <View style={styles.strip}>
      {arrow(false)}
      <ScrollView
        ref={strip}
        horizontal
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={32}
        onScroll={({ nativeEvent }) => setX(scrolledFromStart(nativeEvent))}
        onLayout={({ nativeEvent }) => setShown(nativeEvent.layout.width)}
        onContentSizeChange={setAll}
        contentContainerStyle={styles.items}
        {...(!!itemWidth && {
          snapToInterval: step,
          decelerationRate: 'fast',
          style: snapping && snapping.strip,
        })}
      >
        {children.map((child, index) => (
          <View
            key={index}
            style={[
              !!itemWidth && snapping && snapping.item,
              index === 0 && { marginStart: edge },
              index === children.length - 1 && { marginEnd: edge },
            ]}
          >
            {child}
          </View>
        ))}
      </ScrollView>
      {arrow(true)}
    </View>
  )
}

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', alignItems: 'center', paddingBottom: Space.l },
  items: { alignItems: 'flex-end', gap: GAP },
  hidden: { opacity: 0 },
})
