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
  /** The thumb's look; a dot in the slider's colour when left out. */
  thumb?: ReactNode
  showsValue?: boolean
  /** Of the value, where the page isn't light. */
  valueColor?: string
  /** What is told of a value that is no plain number. */
  formatValue?(value: number): string
  isEnabled?: boolean
  /** Whether it runs from right to left; music does so in no language. */
  isMirrored?: boolean
  /** Hears of each value under the finger, and of none once it lifts. */
  onHold?(value: number | undefined): void
  /** For a form that shows the value elsewhere too: `onChange` hears of those on the way as well. */
  isLive?: boolean
  /** Told once, when the finger lifts or the keys rest. */
  onChange(value: number): void
}

/** A bar on which a whole number is set by touch, drag or keys. */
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
  const place = useSharedValue(value)
  const isTouched = useSharedValue(false)
  /** The value under the finger; without one the caller's counts. */
  const [held, setHeld] = useState<number>()
  const hold = (next: number | undefined) => {
    setHeld(next)
    onHold?.(next)
    if (isLive && next !== undefined) onChange(next)
  }
  const isHeld = held !== undefined
  const shown = held ?? value

  useEffect(() => {
    if (!isHeld) place.set(withTiming(value, { duration: 250 }))
  }, [isHeld, value, place])

  function release(chosen: number) {
    hold(undefined)
    onChange(chosen)
  }

  const valueAt = (x: number) => {
    'worklet'
    const part = clamp((x - THUMB / 2) / Math.max(1, width.value), 0, 1)
    return min + (isMirrored ? 1 - part : part) * (max - min)
  }

  // A page can still be scrolled by a finger that comes down on the bar.
  const drag = Gesture.Pan()
    .enabled(isEnabled)
    .activeOffsetX([-3, 3])
    .failOffsetY([-12, 12])
    .onStart(() => {
      isTouched.set(true)
    })
    .onUpdate(({ x }) => {
      place.set(valueAt(x))
      runOnJS(hold)(Math.round(place.value))
    })
    .onFinalize(() => {
      if (!isTouched.value) return
      isTouched.set(false)
      runOnJS(release)(Math.round(place.value))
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
      place.set(withTiming(next, { duration: 100 }))
    },
    onCommit: release,
  })

  const shift = useAnimatedStyle(() => {
    const along = ((place.value - min) / Math.max(1, max - min)) * width.value
    return { transform: [{ translateX: isMirrored ? -along : along }] }
  })
  const filled = useAnimatedStyle(() => ({
    width: ((place.value - min) / Math.max(1, max - min)) * width.value,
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
