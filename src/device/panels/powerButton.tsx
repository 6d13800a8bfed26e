/*
 * Draws a large round on/off switch, and a pulsing ring around it while it is busy. PowerButton
 * keeps no on/off state: its colours follow isOn, and a tap goes to the parent's onPress unless
 * the double tap guard reports a repeated tap. BusyRing runs its animation from mounting to
 * unmounting, so a parent starts and stops it just by rendering it or not.
 */
import { useEffect } from 'react'
import { Image, Pressable, StyleSheet, View, type ImageSourcePropType } from 'react-native'
import Animated, {
  cancelAnimation,
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated'

import { Colors, useDoubleTapGuard } from '@/ui'

interface PowerButtonProps {
  isOn: boolean
  busy: boolean
  label: string
  icon: ImageSourcePropType
  onPress(): void
}

/** Loading indicator: a pulsing ring around a button. */
export function BusyRing({ size }: { size: number }) {
  const isStill = useReducedMotion()
  const progress = useSharedValue(0)
  useEffect(() => {
    // Goes from 0 to 1 in 1.2 s and, because of -1, repeats without end, so the cleanup below has
    // to stop it.
    progress.set(withRepeat(withTiming(1, { duration: 1200 }), -1))
    return () => cancelAnimation(progress)
  }, [progress])
  // The ring grows while it fades: at size 200, its diameter goes from 160 (scale 0.8) to 230
  // (scale 1.15) while the opacity falls from 0.8 to 0. With reduced motion this style is left
  // out, and the ring stands still at its full size.
  const pulse = useAnimatedStyle(() => ({
    opacity: 0.8 * (1 - progress.value),
    transform: [{ scale: 0.8 + 0.35 * progress.value }],
  }))
  return (
    <Animated.View
      style={[
        styles.pulse,
        { width: size, height: size, borderRadius: size / 2 },
        !isStill && pulse,
      ]}
    />
  )
}

/** Large round power button, for devices that are only on or off. */
export function PowerButton({ isOn, busy, label, icon, onPress }: PowerButtonProps) {
  const isRepeatedTap = useDoubleTapGuard()
  return (
    <Pressable
      role="switch"
      aria-checked={isOn}
      aria-busy={busy}
      aria-label={label}
      onPress={() => isRepeatedTap() || onPress()}
      style={({ pressed }) => [styles.disc, isOn && styles.discOn, pressed && styles.pressed]}
    >
      {busy && <BusyRing size={200} />}
      <View style={[styles.button, isOn && styles.buttonOn]}>
        <Image source={icon} style={styles.icon} resizeMode="contain" />
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  disc: {
    width: 200,
    height: 200,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 100,
    backgroundColor: Colors.lightBlack,
  },
  discOn: { backgroundColor: Colors.device_bg_out_Color },
  pressed: { transform: [{ scale: 0.97 }] },
  pulse: {
    position: 'absolute',
    borderWidth: 4,
    borderColor: Colors.green,
  },
  button: {
    width: 150,
    height: 150,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 75,
    borderWidth: 8,
    borderColor: '#B4B4B4',
    backgroundColor: '#BDBDBD',
  },
  buttonOn: { borderColor: Colors.device_bg_mid_color, backgroundColor: Colors.green },
  icon: { width: 56, height: 56 },
})
