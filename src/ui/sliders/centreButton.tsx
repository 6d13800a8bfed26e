/*
 * Draws a round on/off switch for a dial's middle and runs a highlight round its edge when
 * pressed. A press stores the highlight's colour, which mounts the two half circles, and animates
 * one shared `progress` from 0 to 1. Both halves derive their dash offset from that number, so the
 * run itself needs no re-render. When the animation completes, the colour is cleared and the
 * halves unmount. The on/off state stays with the parent, which is told through `onPress`.
 */
import { useState, type ReactNode } from 'react'
import { Image, Pressable, StyleSheet, View } from 'react-native'
import Animated, {
  runOnJS,
  useAnimatedProps,
  useSharedValue,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated'
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg'

import { Colors } from '../colors'
import { ImageRegistry } from '../pictures'

import { RoundHitArea } from './roundHitArea'

const AnimatedPath = Animated.createAnimatedComponent(Path)

const SIZE = 200
/**
 * One less than half the size, so that the outer edge of the 2 wide stroke just touches the edge
 * of the drawing instead of being cut off.
 */
const RADIUS = SIZE / 2 - 1
/**
 * Length of one half circle, used as its dash length: an offset of `HALF` hides the half, an
 * offset of 0 shows it whole.
 */
const HALF = Math.PI * RADIUS

/**
 * Halves of the highlight that runs round the button's edge on a press: first the top half, then
 * the bottom half.
 */
const halves = [
  { id: 'over', d: `M1 ${SIZE / 2} a${RADIUS} ${RADIUS} 0 0 1 ${2 * RADIUS} 0`, opacity: 0.1 },
  {
    id: 'under',
    d: `M${SIZE - 1} ${SIZE / 2} a${RADIUS} ${RADIUS} 0 0 1 ${-2 * RADIUS} 0`,
    opacity: 1,
  },
]

interface HalfProps {
  progress: SharedValue<number>
  color: string
  index: number
}

function HalfCircle({ progress, color, index }: HalfProps) {
  const half = halves[index]!
  // Each half takes its own part of the progress. At 0.25 the top half gets 0.5 and is half drawn,
  // while the bottom half gets -0.5, limited to 0; at 0.75 the top is complete and the bottom half
  // drawn.
  const drawn = useAnimatedProps(() => ({
    strokeDashoffset: HALF * (1 - Math.min(1, Math.max(0, progress.value * 2 - index))),
  }))
  // The gradient's id differs by half and colour, so that the two halves don't pick up each
  // other's gradient. The first character is cut off because a `#` would disturb the `url(#…)`
  // reference.
  const paint = `${half.id}${color.slice(1)}`
  return (
    <>
      <Defs>
        <LinearGradient id={paint} x1="0" y1="0" x2="1" y2="0">
          <Stop offset="0" stopColor={color} stopOpacity={half.opacity} />
          <Stop offset="1" stopColor={color} stopOpacity={0.55} />
        </LinearGradient>
      </Defs>
      <AnimatedPath
        d={half.d}
        stroke={`url(#${paint})`}
        strokeWidth={2}
        strokeDasharray={[HALF, HALF + 2]}
        animatedProps={drawn}
        fill="none"
      />
    </>
  )
}

interface CentreButtonProps {
  isOn: boolean
  label: string
  /** Size factor, below 1 in smaller dials. */
  scale?: number
  onPress(): void
  children: ReactNode
}

/** On/off switch in the middle of a dial; a press sends a highlight round its edge. */
export function CentreButton({ isOn, label, scale = 1, onPress, children }: CentreButtonProps) {
  const progress = useSharedValue(0)
  const [ring, setRing] = useState<string>()

  function press() {
    setRing(isOn ? Colors.green : '#a0a0a0')
    // Starts from the beginning again, also when the previous run hasn't ended.
    progress.set(0)
    progress.set(
      withTiming(1, { duration: 250 }, (finished) => {
        // A run that a new press interrupts ends with `finished` false, and must not remove the
        // highlight of the newer one.
        if (finished) runOnJS(setRing)(undefined)
      }),
    )
    onPress()
  }

  // A transform doesn't change the space a view takes up, so the negative margin does: at scale
  // 0.8 it is -20 on each side, which leaves 160 of 200.
  return (
    <Pressable
      role="switch"
      aria-checked={isOn}
      aria-label={label}
      onPress={press}
      style={({ pressed }) => [
        styles.ring,
        {
          margin: (-SIZE * (1 - scale)) / 2,
          transform: [{ scale: pressed ? 0.98 * scale : scale }],
        },
      ]}
    >
      <RoundHitArea size={SIZE} />
      {ring && (
        <Svg width={SIZE} height={SIZE} style={styles.run}>
          {halves.map(({ id }, index) => (
            <HalfCircle key={id} progress={progress} color={ring} index={index} />
          ))}
        </Svg>
      )}
      <View style={[styles.rim, isOn && styles.rimOn]}>
        <View style={[styles.disc, isOn && styles.discOn]}>
          <Image source={ImageRegistry.deviceStateImg.dev_bg_scale} style={styles.scale} />
          {children}
        </View>
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  ring: {
    width: SIZE,
    height: SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: SIZE / 2,
    borderWidth: 1,
    borderColor: Colors.classBgColor,
    pointerEvents: 'box-none',
  },
  run: { position: 'absolute', top: -1, start: -1, pointerEvents: 'none' },
  rim: { padding: 6, borderRadius: 100, backgroundColor: '#B4B4B4', pointerEvents: 'none' },
  rimOn: { backgroundColor: Colors.device_bg_mid_color },
  disc: {
    width: 175,
    height: 175,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    borderRadius: 88,
    backgroundColor: Colors.faintText,
  },
  discOn: { backgroundColor: Colors.greenGround },
  scale: { position: 'absolute', width: 175, height: 175 },
})
