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

/** Animated line that runs down the scanner's window while it looks for a code. */
export function SweepingLine({ way }: { way: number }) {
  const place = useSharedValue(0)
  useEffect(() => {
    place.set(withRepeat(withTiming(way, { duration: 1500, easing: Easing.linear }), -1))
  }, [place, way])
  const style = useAnimatedStyle(() => ({ transform: [{ translateY: place.value }] }))
  return <Animated.View style={[styles.line, style]} />
}

const styles = StyleSheet.create({ line: { height: 2, backgroundColor: Colors.green } })
