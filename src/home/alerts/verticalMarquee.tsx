import { useEffect, useRef } from 'react'
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated'

import { Text } from '@/ui'

interface VerticalMarqueeProps {
  data: { content: string }[]
  enableAnimation?: boolean
  /** How long a line stays. */
  delay?: number
  /** How long it takes to the next. */
  duration?: number
  scrollHeight?: number
  onChange?(index: number): void
  style?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
}

/** Shows one line after the other, each rising into the place of the one before. */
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
  const position = useRef(0)
  const offset = useSharedValue(0)
  const tell = useRef(onChange)
  useEffect(() => {
    tell.current = onChange
  })

  const count = data.length
  useEffect(() => {
    if (!enableAnimation || !count) return
    let timer: ReturnType<typeof setTimeout>

    // The first line stands once more at the end, so that nobody sees the way back.
    function startOver() {
      if (position.current < count) return
      position.current = 0
      offset.value = 0
    }
    function wait() {
      timer = setTimeout(rise, delay)
    }
    function rise() {
      position.current += 1
      tell.current?.(position.current % count)
      const motion = { duration, easing: Easing.linear }
      offset.value = withTiming(-position.current * scrollHeight, motion)
      timer = setTimeout(() => {
        startOver()
        wait()
      }, duration)
    }
    startOver()
    wait()
    return () => clearTimeout(timer)
  }, [enableAnimation, count, delay, duration, offset, scrollHeight])

  const risen = useAnimatedStyle(() => ({ transform: [{ translateY: offset.value }] }))

  if (!count) return null
  return (
    <View style={[styles.window, { height: scrollHeight }, style]}>
      <Animated.View style={risen}>
        {[...data, data[0]].map((line, place) => (
          <Text
            key={place}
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
