import { useEffect, useState, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import Animated, {
  runOnJS,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated'

import { isRTL } from '@/i18n'

import { Colors } from '../colors'
import { Text } from '../text'

import { clamp } from './bounds'
import { useSliderKeys } from './useSliderKeys'

const THUMB = 44
const HEIGHT = 60

interface SliderProps {
  label: string
  value: number
  min?: number
  max?: number
  color?: string
  /** Custom thumb; default: a dot in the slider's colour. */
  thumb?: ReactNode
  showsValue?: boolean
  /** Text colour of the value, for pages with a dark background. */
  valueColor?: string
  /** Formats the value, beside the thumb and for screen readers; default: the plain number. */
  formatValue?(value: number): string
  isEnabled?: boolean
  /**
   * Lets the slider run from right to left. Default: true in RTL. Pass false for music, whose
   * sliders run from left to right in every language.
   */
  isMirrored?: boolean
  /** Called with each value during a drag or key presses, and with undefined at the end. */
  onHold?(value: number | undefined): void
  /**
   * Calls `onChange` during a drag as well, not only at its end: for forms that also show the value
   * elsewhere.
   */
  isLive?: boolean
  /**
   * Called when the finger lifts, or after a series of key presses; with `isLive` during the drag
   * as well.
   */
  onChange(value: number): void
}

/** Horizontal slider for a whole number, set by drag, tap or keys. */
export function Slider({
  label,
  value,
  min = 0,
  max = 100,
  color = Colors.green,
  thumb = <View style={[styles.dot, { backgroundColor: color }]} />,
  showsValue = true,
  valueColor = Colors.threeFsColor,
  formatValue,
  isEnabled = true,
  isMirrored = isRTL,
  onHold,
  isLive,
  onChange,
}: SliderProps) {
  const width = useSharedValue(0)
  const animatedValue = useSharedValue(value)
  const isTouched = useSharedValue(false)
  /** Value during a drag or key presses; otherwise undefined, and `value` is shown. */
  const [held, setHeld] = useState<number>()
  const hold = (next: number | undefined) => {
    setHeld(next)
    onHold?.(next)
    if (isLive && next !== undefined) onChange(next)
  }
  const isHeld = held !== undefined
  const shown = held ?? value

  useEffect(() => {
    if (!isHeld) animatedValue.set(withTiming(value, { duration: 250 }))
  }, [isHeld, value, animatedValue])

  function release(chosen: number) {
    hold(undefined)
    onChange(chosen)
  }

  const valueAt = (x: number) => {
    'worklet'
    const part = clamp((x - THUMB / 2) / Math.max(1, width.value), 0, 1)
    return min + (isMirrored ? 1 - part : part) * (max - min)
  }

  // Activates only on a horizontal move, so that a finger on the slider can still scroll the page.
  const drag = Gesture.Pan()
    .enabled(isEnabled)
    .activeOffsetX([-3, 3])
    .failOffsetY([-12, 12])
    .onStart(() => {
      isTouched.set(true)
    })
    .onUpdate(({ x }) => {
      animatedValue.set(valueAt(x))
      runOnJS(hold)(Math.round(animatedValue.value))
    })
    .onFinalize(() => {
      if (!isTouched.value) return
      isTouched.set(false)
      runOnJS(release)(Math.round(animatedValue.value))
    })
  const tap = Gesture.Tap()
    .enabled(isEnabled)
    .onEnd(({ x }) => {
      runOnJS(release)(Math.round(valueAt(x)))
    })

  const keys = useSliderKeys({
    label,
    value: shown,
    min,
    max,
    text: formatValue?.(shown),
    isEnabled,
    isMirrored,
    onStep(next) {
      hold(next)
      animatedValue.set(withTiming(next, { duration: 100 }))
    },
    onCommit: release,
  })

  const shift = useAnimatedStyle(() => {
    const along = ((animatedValue.value - min) / Math.max(1, max - min)) * width.value
    return { transform: [{ translateX: isMirrored ? -along : along }] }
  })
  const filled = useAnimatedStyle(() => ({
    width: ((animatedValue.value - min) / Math.max(1, max - min)) * width.value,
  }))

  return (
    <GestureDetector gesture={Gesture.Exclusive(drag, tap)} touchAction="pan-y">
      <View
        {...keys}
        style={styles.slider}
        onLayout={({ nativeEvent }) => {
          width.set(nativeEvent.layout.width - THUMB)
        }}
      >
        <View style={styles.track}>
          <Animated.View style={[styles.filled, { backgroundColor: color }, filled]} />
        </View>
        <Animated.View style={[styles.thumb, shift]}>
          {thumb}
          {showsValue && (
            <Text style={[styles.value, { color: valueColor }]}>
              {formatValue?.(shown) ?? shown}
            </Text>
          )}
        </Animated.View>
      </View>
    </GestureDetector>
  )
}

const styles = StyleSheet.create({
  slider: { height: HEIGHT, justifyContent: 'center', borderRadius: 12 },
  track: {
    height: 6,
    marginHorizontal: THUMB / 2,
    borderRadius: 3,
    backgroundColor: Colors.classBgColor,
  },
  filled: { height: 6, borderRadius: 3 },
  thumb: {
    position: 'absolute',
    start: 0,
    width: THUMB,
    height: HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: { width: 20, height: 20, borderRadius: 10 },
  value: { position: 'absolute', bottom: 0, fontSize: 11 },
})
