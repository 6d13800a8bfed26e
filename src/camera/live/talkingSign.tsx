import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, {
  cancelAnimation,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated'

import { lan_str } from '@/i18n'
import { Colors, Radius, Space, Text, Type } from '@/ui'

const LOOP = 3000
export const MICROPHONE_OPEN = 2
const texts = [
  'device_camera_initMicrophone',
  'device_camera_microphoneFail',
  'device_camera_talking',
] as const

/**
 * Heights of the four bars, one row per bar. The five values of a row are the heights at the start
 * and after each quarter of the animation.
 */
const bars = [
  [0.7, 1, 0.4, 1, 0.7],
  [1, 0.4, 0.8, 0.4, 1],
  [0.7, 0.9, 0.4, 1, 0.7],
  [1, 0.5, 1, 0.4, 1],
]

function Bar({ heights, isMoving }: { heights: number[]; isMoving: boolean }) {
  const progress = useSharedValue(0)
  useEffect(() => {
    if (!isMoving) return
    progress.set(0)
    progress.set(withRepeat(withTiming(4, { duration: LOOP }), -1))
    return () => cancelAnimation(progress)
  }, [isMoving, progress])
  const height = useAnimatedStyle(() => {
    const last = Math.min(3, Math.floor(progress.value))
    const [from = 1, to = 1] = [heights[last], heights[last + 1]]
    return { transform: [{ scaleY: from + (to - from) * (progress.value - last) }] }
  })
  return <Animated.View style={[styles.bar, height]} />
}

/** Shows that the phone's microphone is open, or why it isn't. */
export const TalkingSign = ({ microphone }: { microphone: number }) => (
  <View role="status" style={styles.sign}>
    <View style={styles.bars}>
      {bars.map((heights, index) => (
        <Bar key={index} heights={heights} isMoving={microphone === MICROPHONE_OPEN} />
      ))}
    </View>
    <Text style={styles.text}>{lan_str(texts[microphone] ?? texts[0])}</Text>
  </View>
)

const styles = StyleSheet.create({
  // At the bottom, so that the visitor's face stays visible.
  sign: {
    position: 'absolute',
    bottom: Space.m,
    alignItems: 'center',
    gap: Space.xs,
    paddingHorizontal: Space.m,
    paddingVertical: Space.s,
    borderRadius: Radius.tile,
    backgroundColor: 'rgba(0,0,0,0.5)',
  },
  bars: { flexDirection: 'row', gap: 3, height: 20 },
  bar: { width: 5, height: 20, borderRadius: 2, backgroundColor: Colors.white },
  text: { ...Type.hint, color: Colors.white },
})
