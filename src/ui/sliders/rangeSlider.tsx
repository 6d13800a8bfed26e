/*
 * Lets the user set a lower and a higher number on one track, by drag, tap or keys. A touch
 * position becomes a whole number, `nearest` picks the end it belongs to and `moved` gives the new
 * pair. During a drag or key presses that pair is only held in local state and shown in place of
 * `ends`. `release` drops it and reports the result, so the parent has to pass the new `ends` back
 * for it to remain visible.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'

import { isRTL } from '@/i18n'

import { Colors } from '../colors'
import { Text } from '../text'

import { clamp, type Bounds } from './bounds'
import { useSliderKeys } from './useSliderKeys'

/**
 * Width of a thumb. The track is inset by half of it on both sides, so that a thumb at either end
 * stays inside the slider.
 */
const THUMB = 44

interface RangeSliderProps {
  label: string
  ends: Bounds
  bounds: Bounds
  text(value: number): string
  /** Called when the finger lifts, or after a series of key presses. */
  onChange(ends: Bounds): void
}

/** Range with one of its ends (0: lower, 1: higher) moved to `value`, but not beyond the other end. */
const moved = ([low, high]: Bounds, end: 0 | 1, value: number): Bounds =>
  end === 0 ? [Math.min(value, high), high] : [low, Math.max(value, low)]

/**
 * Index of the end that a touch moves: the nearer one. If both ends have the same value, the lower
 * end moves down and the higher end moves up.
 */
function nearest([low, high]: Bounds, value: number): 0 | 1 {
  // Distances can also tie halfway between two different ends: with 20 and 40, a touch at 30 isn't
  // below the lower end, so it moves the higher one.
  const [toLow, toHigh] = [Math.abs(value - low), Math.abs(value - high)]
  return toLow === toHigh ? (value < low ? 0 : 1) : toLow < toHigh ? 0 : 1
}

interface ThumbProps extends Pick<RangeSliderProps, 'label' | 'text'> {
  value: number
  bounds: Bounds
  start: number
  onStep(value: number): void
  onCommit(value: number): void
}

function Thumb({ label, text, value, bounds: [min, max], start, onStep, onCommit }: ThumbProps) {
  const keys = useSliderKeys({
    label,
    value,
    min,
    max,
    text: text(value),
    isEnabled: true,
    isMirrored: isRTL,
    onStep,
    onCommit,
  })
  return (
    <View {...keys} style={[styles.thumb, { start }]}>
      <Text style={styles.value}>{text(value)}</Text>
      <View style={styles.dot} />
    </View>
  )
}

/** Range slider: sets a lower and a higher whole number. */
export function RangeSlider({ label, ends, bounds, text, onChange }: RangeSliderProps) {
  const [low, high] = bounds
  const [width, setWidth] = useState(0)
  /** Values during a drag or key presses; otherwise undefined, and `ends` is shown. */
  const [held, setHeld] = useState<Bounds>()
  const shown = held ?? ends

  // Distance a thumb can travel. The minimum of 1 avoids a division by zero in `valueAt` before
  // the layout is known.
  const track = Math.max(1, width - THUMB)
  // Offset of a thumb from the start side: with a track of 300 and bounds of 0 to 100, the value
  // 25 lies at 75.
  const placeOf = (value: number) => ((value - low) / (high - low)) * track
  function valueAt(x: number) {
    // Inverse of `placeOf`, measured at the thumb's centre: on a track of 300, x = 97 gives (97 -
    // 22) / 300 = 0.25. Touches beyond the track count as its ends.
    const part = clamp((x - THUMB / 2) / track, 0, 1)
    return Math.round(low + (isRTL ? 1 - part : part) * (high - low))
  }
  function release(next: Bounds) {
    setHeld(undefined)
    onChange(next)
  }

  // `x - translationX` is where the finger went down. Choosing the end from there and from the
  // unchanged `ends` keeps the same end for the whole drag, even when the finger passes the other
  // one.
  const dragged = ({ x, translationX }: { x: number; translationX: number }) =>
    moved(ends, nearest(ends, valueAt(x - translationX)), valueAt(x))
  // Callbacks run on the JS thread because they set React state. `onFinalize` also comes after a
  // cancelled drag, where it restores `ends` without a call to `onChange`.
  const drag = Gesture.Pan()
    .runOnJS(true)
    .activeOffsetX([-3, 3])
    .failOffsetY([-12, 12])
    .onUpdate((at) => setHeld(dragged(at)))
    .onEnd((at) => release(dragged(at)))
    .onFinalize(() => setHeld(undefined))
  const tap = Gesture.Tap()
    .runOnJS(true)
    .onEnd(({ x }) => release(moved(ends, nearest(ends, valueAt(x)), valueAt(x))))

  // The tap only counts once the drag has failed. For keys, each thumb is bounded by the other's
  // shown value, so the two can't cross.
  return (
    <GestureDetector gesture={Gesture.Exclusive(drag, tap)} touchAction="pan-y">
      <View
        style={styles.slider}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      >
        <View style={styles.track} />
        <View
          style={[
            styles.filled,
            { start: THUMB / 2 + placeOf(shown[0]), width: placeOf(shown[1]) - placeOf(shown[0]) },
          ]}
        />
        {([0, 1] as const).map((end) => (
          <Thumb
            key={end}
            label={label}
            text={text}
            value={shown[end]}
            bounds={end === 0 ? [low, shown[1]] : [shown[0], high]}
            start={placeOf(shown[end])}
            onStep={(value) => setHeld(moved(shown, end, value))}
            onCommit={(value) => release(moved(shown, end, value))}
          />
        ))}
      </View>
    </GestureDetector>
  )
}

const styles = StyleSheet.create({
  slider: { height: 64, justifyContent: 'flex-end' },
  track: {
    position: 'absolute',
    bottom: 19,
    start: THUMB / 2,
    end: THUMB / 2,
    height: 6,
    borderRadius: 3,
    backgroundColor: Colors.classBgColor,
  },
  filled: {
    position: 'absolute',
    bottom: 19,
    height: 6,
    backgroundColor: Colors.green,
  },
  thumb: {
    position: 'absolute',
    bottom: 0,
    width: THUMB,
    height: 64,
    alignItems: 'center',
    justifyContent: 'space-between',
    borderRadius: 12,
  },
  value: { fontSize: 13, color: Colors.threeFsColor },
  dot: {
    width: 24,
    height: 24,
    marginBottom: 10,
    borderRadius: 12,
    borderWidth: 3,
    borderColor: Colors.green,
    backgroundColor: Colors.white,
  },
})
