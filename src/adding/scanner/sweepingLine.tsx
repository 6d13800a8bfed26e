import { useEffect } from 'react'
import { StyleSheet } from 'react-native'
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated'

import { Colors } from '@/ui'

/** Animated line that runs down the scanner's window while the scanner looks for a code. */
export function SweepingLine({ distance }: { distance: number }) {
  const offset = useSharedValue(0)
  useEffect(() => {
    offset.set(withRepeat(withTiming(distance, { duration: 1500, easing: Easing.linear }), -1))
  }, [offset, distance])
  const style = useAnimatedStyle(() => ({ transform: [{ translateY: offset.value }] }))
  return <Animated.View style={[styles.line, style]} />
}

const styles = StyleSheet.create({ line: { height: 2, backgroundColor: Colors.green } })
