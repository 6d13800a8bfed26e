/*
 * Draws an on/off switch whose look follows `value`. One shared number, 0 for off and 1 for on,
 * drives both the track's colour and the thumb's place, so the two can't drift apart. A press
 * reports the opposite value to the parent, whose new `value` then starts the animation.
 */
import { useEffect } from 'react'
import { StyleSheet } from 'react-native'
import Animated, {
  interpolateColor,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated'

import { isRTL } from '@/i18n'

import { Colors } from '../colors'
import { Pressable } from '../pressable'
import { Duration } from '../sizes'
import { useDoubleTapGuard } from '../useDoubleTapGuard'

/**
 * Distance the thumb can move: track width 48, less padding 2 on both sides and the thumb's 24,
 * leaves 20. Change it together with those sizes.
 */
const TRAVEL = 20

interface SwitchProps {
  value: boolean
  onValueChange(value: boolean): void
  disabled?: boolean
  label?: string
}

/** Controlled switch: a press only calls `onValueChange`, and the switch moves once `value` changes. */
export function Switch({ value, onValueChange, disabled, label }: SwitchProps) {
  // A truthy result ends the press handler before `onValueChange` is called.
  const isRepeatedTap = useDoubleTapGuard()
  // Starts at the current value, so a switch that is on at first doesn't slide there.
  const position = useSharedValue(value ? 1 : 0)
  useEffect(() => {
    position.value = withTiming(value ? 1 : 0, { duration: Duration.switch })
  }, [position, value])

  const track = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(position.value, [0, 1], [Colors.littleGray, Colors.green]),
  }))
  // `translateX` isn't mirrored in RTL, where the thumb rests at the right: on is then -20 instead
  // of 20.
  const thumb = useAnimatedStyle(() => ({
    transform: [{ translateX: position.value * TRAVEL * (isRTL ? -1 : 1) }],
  }))

  return (
    <Pressable
      role="switch"
      aria-checked={value}
      aria-label={label}
      disabled={disabled}
      hitSlop={9}
      style={disabled && styles.disabled}
      onPress={() => isRepeatedTap() || onValueChange(!value)}
    >
      <Animated.View style={[styles.track, track]}>
        <Animated.View style={[styles.thumb, thumb]} />
      </Animated.View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  disabled: { opacity: 0.4 },
  track: { width: 48, height: 28, borderRadius: 14, padding: 2 },
  thumb: {
    width: 24,
    height: 24,
    borderRadius: 12,
    backgroundColor: Colors.white,
    boxShadow: '0 1px 3px rgba(0,0,0,0.25)',
  },
})
