/*
 * Draws a record from nested circles scaled to `size` and rotates them as one view. An effect
 * drives the shared number of turns while `isPlaying` is true; its cleanup stops the animation
 * where it is.
 */
import { useEffect } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated'

import { Colors, ImageRegistry } from '@/ui'

/**
 * Milliseconds for one full turn.
 */
const TURN = 10_000
const grooves = [0.94, 0.82, 0.7, 0.58]

/**
 * Animated vinyl record, which turns while music plays. When the music stops, the record keeps its
 * angle.
 */
export function MusicDisc({ isPlaying, size }: { isPlaying: boolean; size: number }) {
  const turned = useSharedValue(0)
  useEffect(() => {
    if (!isPlaying) return
    // Drops whole turns but keeps the angle: a record stopped at 1.2 turns goes on from 0.2 to
    // 1.2.
    const from = turned.value % 1
    turned.set(from)
    // The end is exactly one turn after the start and the speed is constant, so the jump back at
    // each repeat can't be seen.
    turned.set(withRepeat(withTiming(from + 1, { duration: TURN, easing: Easing.linear }), -1))
    return () => cancelAnimation(turned)
  }, [isPlaying, turned])
  const turn = useAnimatedStyle(() => ({ transform: [{ rotate: `${turned.value * 360}deg` }] }))

  // Size and corner radius of a circle that takes up this part of the disc's diameter.
  const round = (part: number) => ({
    width: size * part,
    height: size * part,
    borderRadius: (size * part) / 2,
  })
  return (
    <Animated.View aria-hidden style={[styles.disc, round(1), turn]}>
      {grooves.map((part) => (
        <View key={part} style={[styles.groove, round(part)]} />
      ))}
      <Image source={ImageRegistry.deviceIcon.icon_music} style={round(0.42)} />
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center', backgroundColor: Colors.dark },
  groove: { position: 'absolute', borderWidth: 1, borderColor: 'rgba(255,255,255,0.14)' },
})
