import { LinearGradient } from 'expo-linear-gradient'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import { runOnJS } from 'react-native-reanimated'

import { Colors, Directed } from '@/ui'

import { FULL } from './groupLights'

const warmToCold = ['#FFC36B', '#FFFFFF', '#CFE4FF'] as const
/** Taps within this distance (points) of the warm end select the warmest white. */
const WARM_END = 25

function warmthAt(x: number, width: number) {
  if (x <= WARM_END) return 0
  return x >= width ? FULL : Math.trunc((FULL * x) / width)
}

interface WarmthBarProps {
  value: number
  onChange(value: number): void
}

/** Bar to select a colour temperature, by tap or drag. */
export function WarmthBar({ value, onChange }: WarmthBarProps) {
  const [width, setWidth] = useState(1)
  const [held, setHeld] = useState<number>()

  const follow = (x: number) => setHeld(warmthAt(x, width))
  const choose = (x: number) => {
    setHeld(undefined)
    onChange(warmthAt(x, width))
  }
  const drag = Gesture.Pan()
    .activeOffsetX([-3, 3])
    .failOffsetY([-12, 12])
    .onUpdate(({ x }) => runOnJS(follow)(x))
    .onEnd(({ x }) => runOnJS(choose)(x))
  const tap = Gesture.Tap().onEnd(({ x }) => runOnJS(choose)(x))

  return (
    <GestureDetector gesture={Gesture.Exclusive(drag, tap)} touchAction="pan-y">
      <Directed
        to="ltr"
        collapsable={false}
        style={styles.box}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      >
        <LinearGradient
          colors={warmToCold}
          start={{ x: 0, y: 0 }}
          end={{ x: 1, y: 0 }}
          style={styles.bar}
        />
        <View style={[styles.marker, { left: `${((held ?? value) / FULL) * 100}%` }]} />
      </Directed>
    </GestureDetector>
  )
}

const styles = StyleSheet.create({
  // Container of the colour temperature bar. Its layout is always left to right, so warm is on the
  // left in every language.
  box: { height: 52, justifyContent: 'center' },
  bar: { height: 28, borderRadius: 14, borderWidth: 1, borderColor: Colors.borderColor },
  marker: {
    position: 'absolute',
    width: 6,
    height: 40,
    marginLeft: -3,
    borderRadius: 3,
    backgroundColor: Colors.white,
    boxShadow: '0 1px 4px rgba(0,0,0,0.4)',
  },
})
