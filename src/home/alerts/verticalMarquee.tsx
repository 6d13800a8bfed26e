import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import Animated from 'react-native-reanimated'

import { Text } from '@/ui'

interface VerticalMarqueeProps {
  data: { content: string }[]
  enableAnimation?: boolean
  /** Milliseconds for which a line stays. */
  delay?: number
  /** Milliseconds that scrolling to the next line takes. */
  duration?: number
  scrollHeight?: number
  onChange?(index: number): void
  style?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
}

/** Shows one line at a time; the next one scrolls up in its place. */
export function VerticalMarquee({
  data,
  enableAnimation = true,
  delay = 500,
  duration = 500,
  scrollHeight = 32,
  onChange,
  style,
  textStyle,
}: VerticalMarqueeProps) {
  const count = data.length
  /** Number of lines that have scrolled out of view. */
  const [scrolledLines, setScrolledLines] = useState(0)
  if (scrolledLines > count) setScrolledLines(0)

  // The first line is repeated at the end, so that the jump back to the start can't be seen.
  const isAtEnd = scrolledLines === count
  const motion = scrolledLines ? duration : 0
  const next = useEffectEvent(() => {
    setScrolledLines(isAtEnd ? 0 : scrolledLines + 1)
    if (!isAtEnd) onChange?.((scrolledLines + 1) % count)
  })
  useEffect(() => {
    if (!enableAnimation || !count) return
    const timer = setTimeout(next, isAtEnd ? motion : motion + delay)
    return () => clearTimeout(timer)
  }, [enableAnimation, count, scrolledLines, isAtEnd, motion, delay])

  if (!count) return null
  return (
    <View style={[styles.window, { height: scrollHeight }, style]}>
      <Animated.View
        style={{
          transform: [{ translateY: -scrolledLines * scrollHeight }],
          transitionProperty: 'transform',
          transitionDuration: motion,
          transitionTimingFunction: 'linear',
        }}
      >
        {[...data, data[0]].map((line, index) => (
          <Text
            key={index}
            numberOfLines={1}
            style={[{ height: scrollHeight, lineHeight: scrollHeight }, textStyle]}
          >
            {line?.content}
          </Text>
        ))}
      </Animated.View>
    </View>
  )
}

const styles = StyleSheet.create({ window: { overflow: 'hidden' } })
