/*
 * Draws the picture of a lock as one pressable area and animates it. `LockPicture` shows one
 * foreground: the picture that `appearanceOf` gives for the state, else the swinging bell for
 * "ringing", else the padlock. The padlock follows `isOpen` rather than `state`, so the two props
 * must be passed separately. Both animations keep one shared value, which an effect changes and
 * animated styles turn into transforms. A press only calls `onPress`: whether the lock may be
 * opened isn't checked here.
 */
import { useEffect } from 'react'
import { Image, Pressable, StyleSheet, View } from 'react-native'
import Animated, {
  Easing,
  cancelAnimation,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated'

import { Colors, ImageRegistry } from '@/ui'

import { BusyRing } from '../powerButton'

import { appearanceOf, type LockDisplayState } from './lockState'

const { deviceIcon } = ImageRegistry

const SIZE = 200
const ANIMATION_TIME = 960

/**
 * Animated padlock. When it opens, the shackle rises and flips to the right, while the body moves
 * to the left.
 */
function Padlock({ isOpen }: { isOpen: boolean }) {
  // Starts at the end position for the current `isOpen`, so a padlock that mounts with the bolt
  // open is drawn open at once instead of playing the opening animation.
  const progress = useSharedValue(isOpen ? 1 : 0)
  useEffect(() => {
    const easing = Easing.inOut(Easing.quad)
    progress.set(withTiming(isOpen ? 1 : 0, { duration: ANIMATION_TIME, easing }))
  }, [isOpen, progress])

  // One progress value drives two phases. Up to 0.55 the shackle rises by 8; after that it moves
  // 17 to the right while `scaleX` passes through 0 to -1, which is the flip. At 0.775 it is
  // halfway: 8.5 to the right, with no width. Without 'clamp' the second phase would extrapolate
  // backwards and shift a closed shackle to the left.
  const shackle = useAnimatedStyle(() => ({
    transform: [
      { translateX: interpolate(progress.value, [0.55, 1], [0, 17], 'clamp') },
      { translateY: interpolate(progress.value, [0, 0.55], [0, -8], 'clamp') },
      { scaleX: interpolate(progress.value, [0.55, 1], [1, -1], 'clamp') },
    ],
  }))
  // The body starts at 0.4, before the shackle has finished rising, so the two movements overlap.
  const body = useAnimatedStyle(() => ({
    transform: [{ translateX: interpolate(progress.value, [0.4, 0.86], [0, -8], 'clamp') }],
  }))

  return (
    <View style={styles.padlock}>
      <Animated.View style={[styles.shackle, shackle]}>
        <View style={styles.bow} />
      </Animated.View>
      <Animated.View style={[styles.body, body]}>
        <View style={styles.keyhole} />
      </Animated.View>
    </View>
  )
}

/**
 * Bell that swings after somebody has rung, until the lock reports another event or the user opens
 * the door.
 */
function Bell() {
  const angle = useSharedValue(0)
  useEffect(() => {
    const to = (degrees: number, duration = 90) => withTiming(degrees, { duration })
    // Five swings of 90 ms that get smaller, then 700 ms from 0 to 0, which serves as a pause:
    // 1150 ms per round. Each round ends at 0, so the next one starts without a jump. The -1
    // repeats it without end, hence the cancelling in the cleanup.
    angle.set(withRepeat(withSequence(to(16), to(-16), to(12), to(-12), to(0), to(0, 700)), -1))
    return () => cancelAnimation(angle)
  }, [angle])
  const swing = useAnimatedStyle(() => ({ transform: [{ rotate: `${angle.value}deg` }] }))
  return (
    <Animated.Image
      source={deviceIcon.icon_camera_alarm}
      tintColor={Colors.orange}
      style={[styles.bell, swing]}
      resizeMode="contain"
    />
  )
}

interface LockPictureProps {
  state: LockDisplayState
  /** Value of attribute 2: "1" if the door is open, "2" if it isn't fully closed. */
  door: string
  /** Whether the bolt is open. `state` may be an alarm, which says nothing about the bolt. */
  isOpen: boolean
  isOpening: boolean
  label: string
  onPress(): void
}

/** Picture of a lock in its current state; a press on it opens the lock. */
export function LockPicture({ state, door, isOpen, isOpening, label, onPress }: LockPictureProps) {
  // No record is passed, which is enough here: only `picture` is read, and neither the bolt states
  // nor "systemLocked" have one.
  const picture = appearanceOf(state).picture?.()
  const isDoorOpen = door === '1' || door === '2'
  // This background is drawn only if the state has no picture of its own.
  const background = isDoorOpen || state === 'ringing' ? 'icon_lock_lockOpen' : 'icon_lock_state_bg'
  return (
    <View>
      <Pressable
        role="button"
        aria-label={label}
        aria-busy={isOpening}
        style={({ pressed }) => [styles.face, pressed && styles.pressed]}
        onPress={onPress}
      >
        <Image source={picture ?? deviceIcon[background]} style={styles.background} />
        {!picture && (state === 'ringing' ? <Bell /> : <Padlock isOpen={isOpen} />)}
        {isOpening && <BusyRing size={SIZE} />}
      </Pressable>
      {isDoorOpen && (
        <Image
          source={door === '1' ? deviceIcon.icon_lock_doorOpen : deviceIcon.icon_lock_doorUnlock}
          style={styles.door}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  face: { width: SIZE, height: SIZE, alignItems: 'center', justifyContent: 'center' },
  pressed: { transform: [{ scale: 0.97 }] },
  background: { ...StyleSheet.absoluteFill, width: SIZE, height: SIZE },
  padlock: { width: 54, height: 62, alignItems: 'center', justifyContent: 'flex-end' },
  shackle: { position: 'absolute', top: 0 },
  bow: {
    width: 32,
    height: 34,
    borderWidth: 5,
    borderBottomWidth: 0,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    borderColor: Colors.green,
  },
  body: {
    width: 54,
    height: 38,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 7,
    borderWidth: 5,
    borderColor: Colors.green,
    backgroundColor: '#BDEBD6',
  },
  keyhole: { width: 8, height: 8, borderRadius: 4, backgroundColor: Colors.green },
  bell: { width: 56, height: 56 },
  door: { position: 'absolute', end: -32, bottom: 20, width: 36, height: 36 },
})
