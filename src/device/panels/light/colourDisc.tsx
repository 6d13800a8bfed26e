/*
 * Shows a disc with a marker that moves by touch or arrow keys, and turns its place into a colour
 * or a warmth through the chosen scale. The position is a shared value, written by the gesture,
 * the key handler and an effect that follows `value`. `isHeld` keeps that effect from moving the
 * marker while the user does. Both kinds of input end in `pick`, which releases the hold and
 * reports the value.
 */
import { useEffect, useState } from 'react'
import { Image, Platform, StyleSheet, View } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import Animated, {
  runOnJS,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated'

import { lan_str } from '@/i18n'
import { ImageRegistry } from '@/ui'
import { RoundHitArea, useDebouncedCallback, useExclusiveDrag } from '@/ui/sliders'

import { colourScale, DISC, onDisc, warmthScale, type Point } from './colours'

const KEY_STEP = 8
const MIDDLE: Point = { x: 0, y: 0 }

const keyMoves: Record<string, Point> = {
  ArrowUp: { x: 0, y: -KEY_STEP },
  ArrowDown: { x: 0, y: KEY_STEP },
  ArrowLeft: { x: -KEY_STEP, y: 0 },
  ArrowRight: { x: KEY_STEP, y: 0 },
}

const kinds = {
  colour: {
    scale: colourScale,
    picture: () => ImageRegistry.common.icon_light_circle,
    label: 'device_0_10v_light_color_data',
  },
  warmth: {
    scale: warmthScale,
    picture: () => ImageRegistry.common.icon_light_circle53,
    label: 'device_0_10v_thermostat_data',
  },
} as const

interface ColourDiscProps {
  kind: keyof typeof kinds
  value: string
  isOn: boolean
  /** Size factor, below 1 on small phones. */
  scale?: number
  /** Called once, when the finger lifts or after a series of key presses. */
  onPick(value: string): void
}

/** Disc on which the user picks a colour, or the warmth of white light. */
export function ColourDisc({ kind, value, isOn, scale: size = 1, onPick }: ColourDiscProps) {
  const { scale, picture, label } = kinds[kind]
  const position = useSharedValue(scale.pointOf(value, MIDDLE) ?? MIDDLE)
  const isTouched = useSharedValue(false)
  const [isHeld, setHeld] = useState(false)

  useEffect(() => {
    // For warmth, the marker keeps its horizontal place while the light is on and returns to the
    // middle line when it is off. A colour that can't be parsed gives undefined, and the marker
    // stays where it is.
    const next = scale.pointOf(value, isOn ? position.get() : MIDDLE)
    if (next && !isHeld) position.set(withTiming(next, { duration: 250 }))
  }, [isHeld, value, isOn, position, scale])

  function pick(picked: Point) {
    // Releasing the hold runs the effect again, so the marker glides to the place of `value`. If
    // the owner doesn't take over the pick, it goes back.
    setHeld(false)
    onPick(scale.valueAt(picked))
  }
  const settle = useDebouncedCallback(pick)

  const drag = useExclusiveDrag()
    .onBegin(({ x, y }) => {
      'worklet'
      const touched = { x: x - DISC / 2, y: y - DISC / 2 }
      // The view is a square around the disc: a touch at (80, 80) from the centre is 113 away,
      // beyond the radius of 87.5, and is ignored.
      if (Math.hypot(touched.x, touched.y) > DISC / 2) return
      isTouched.set(true)
      position.set(touched)
      runOnJS(setHeld)(true)
    })
    .onUpdate(({ x, y }) => {
      'worklet'
      // A drag that began on the disc may leave it; the marker then follows along the edge.
      if (isTouched.value) position.set(onDisc({ x: x - DISC / 2, y: y - DISC / 2 }))
    })
    .onFinalize(() => {
      'worklet'
      // Without this check, a gesture that began outside the disc would report a pick.
      if (!isTouched.value) return
      isTouched.set(false)
      runOnJS(pick)(position.value)
    })

  const keyboard = {
    tabIndex: 0,
    onBlur: settle.flush,
    onKeyDown(event: KeyboardEvent) {
      const move = keyMoves[event.key]
      // Alt+Left is the browser's "back", on a Mac Command+Left.
      if (!move || event.altKey || event.metaKey) return
      event.preventDefault()
      const { x, y } = position.get()
      const next = onDisc({ x: x + move.x, y: y + move.y })
      // Without the hold, a new `value` could pull the marker away between two key presses.
      setHeld(true)
      position.set(next)
      settle.call(next)
    },
  }

  const marker = useAnimatedStyle(() => ({
    transform: [{ translateX: position.value.x }, { translateY: position.value.y }],
  }))

  return (
    <GestureDetector gesture={drag}>
      <View
        accessible
        role="slider"
        aria-label={lan_str(label)}
        aria-valuetext={value}
        style={[styles.disc, { transform: [{ scale: size }] }]}
        {...(Platform.OS === 'web' && (keyboard as object))}
      >
        <RoundHitArea size={DISC} />
        <View style={styles.face}>
          <Image source={picture()} style={styles.picture} />
          <Animated.Image
            source={ImageRegistry.deviceStateImg.icon_dimming_choose_color}
            style={[styles.marker, marker]}
          />
        </View>
      </View>
    </GestureDetector>
  )
}

const styles = StyleSheet.create({
  disc: {
    width: DISC,
    height: DISC,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: DISC / 2,
    backgroundColor: '#BDBDBD',
    pointerEvents: 'box-none',
  },
  face: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  picture: { position: 'absolute', width: DISC, height: DISC, borderRadius: DISC / 2 },
  marker: { width: 24, height: 24 },
})
