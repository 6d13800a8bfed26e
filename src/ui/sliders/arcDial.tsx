import { useEffect, useMemo, useState, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import Animated, {
  runOnJS,
  useAnimatedProps,
  useSharedValue,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated'
import Svg, { Path } from 'react-native-svg'

import { Colors } from '../colors'
import { Directed } from '../directed'

import { useExclusiveDrag } from './useExclusiveDrag'
import { arcLength, arcPath, filledAt, limitDrag, tickPath, valueAt, type Ring } from './ring'
import { useSliderKeys } from './useSliderKeys'

const AnimatedPath = Animated.createAnimatedComponent(Path)

export interface DialProps {
  /** Accessibility label: what the dial sets. */
  label: string
  value: number
  min?: number
  max?: number
  /** Formats the value for screen readers. */
  text?(value: number): string
  color?: string
  enable?: boolean
  /**
   * Calls `onChange` during a drag as well, not only at its end: for forms that also show the value
   * elsewhere.
   */
  isLive?: boolean
  /**
   * Called when the finger lifts, or after a series of key presses; with `isLive` during the drag
   * as well.
   */
  onChange(value: number): void
  /** Content in the middle of the dial; during a drag it gets the value under the finger. */
  children(value: number): ReactNode
}

interface ArcDialProps extends DialProps {
  isStepMode: boolean
  isClosed?: boolean
  radius: number
  strokeWidth: number
  size: number
}

interface FilledArcProps {
  animatedValue: SharedValue<number>
  ring: Ring
  radius: number
  middle: number
  strokeWidth: number
  color: string
}

/** Filled part of the ring. Only its dash length is animated, so that a drag needs no re-render. */
function FilledArc({ animatedValue, ring, radius, middle, strokeWidth, color }: FilledArcProps) {
  const length = arcLength(radius)
  const filled = useAnimatedProps(() => ({
    strokeDashoffset: length * (1 - filledAt(animatedValue.value, ring)),
  }))
  return (
    <AnimatedPath
      d={arcPath(0, 1, radius, middle)}
      stroke={color}
      strokeWidth={strokeWidth}
      // The gap after the dash is longer than the ring: otherwise the next dash would show as a
      // hairline at the ring's end.
      strokeDasharray={[length, length + strokeWidth]}
      animatedProps={filled}
      fill="none"
    />
  )
}

function ArcDial({
  label,
  value,
  min = 0,
  max = 100,
  text = String,
  color = Colors.green,
  enable = true,
  isLive,
  onChange,
  children,
  isStepMode,
  isClosed = false,
  radius,
  strokeWidth,
  size,
}: ArcDialProps) {
  const ring = useMemo(() => ({ min, max, isStepMode }), [min, max, isStepMode])
  const middle = size / 2
  const animatedValue = useSharedValue(value)
  const isTouched = useSharedValue(false)
  /** Value during a drag or key presses; otherwise undefined, and `value` is shown. */
  const [held, setHeld] = useState<number>()
  const isHeld = held !== undefined
  const shown = held ?? value
  const isOpen = enable && !isClosed

  useEffect(() => {
    if (!isHeld) animatedValue.set(withTiming(value, { duration: 250 }))
  }, [isHeld, value, animatedValue])

  function hold(next: number) {
    setHeld(next)
    if (isLive) onChange(next)
  }

  function release(chosen: number) {
    setHeld(undefined)
    onChange(chosen)
  }

  const drag = useExclusiveDrag()
    .enabled(isOpen)
    .onBegin(({ x, y }) => {
      'worklet'
      // Ignores touches in the corners of the dial's square, outside the ring.
      if (Math.hypot(x - middle, y - middle) > middle) return
      isTouched.set(true)
      animatedValue.set(valueAt(x - middle, y - middle, ring))
      runOnJS(hold)(Math.round(animatedValue.value))
    })
    .onUpdate(({ x, y }) => {
      'worklet'
      if (!isTouched.value) return
      const before = Math.round(animatedValue.value)
      animatedValue.set(limitDrag(animatedValue.value, valueAt(x - middle, y - middle, ring), ring))
      const now = Math.round(animatedValue.value)
      if (now !== before) runOnJS(hold)(now)
    })
    .onFinalize(() => {
      'worklet'
      if (!isTouched.value) return
      isTouched.set(false)
      runOnJS(release)(Math.round(animatedValue.value))
    })

  const keys = useSliderKeys({
    label,
    value: shown,
    min,
    max,
    text: text(shown),
    isEnabled: isOpen,
    onStep(next) {
      hold(next)
      animatedValue.set(withTiming(next, { duration: 100 }))
    },
    onCommit: release,
  })

  return (
    <Directed to="ltr" style={[styles.dial, { width: size, height: size }]}>
      <GestureDetector gesture={drag}>
        <View {...keys} style={[StyleSheet.absoluteFill, { borderRadius: middle }]}>
          <Svg width={size} height={size}>
            <Path
              d={arcPath(0, 1, radius, middle)}
              stroke={Colors.classBgColor}
              strokeWidth={strokeWidth}
              fill="none"
            />
            {!isClosed && (
              <FilledArc
                animatedValue={animatedValue}
                ring={ring}
                radius={radius}
                middle={middle}
                strokeWidth={strokeWidth}
                color={color}
              />
            )}
            {isStepMode && (
              <Path
                d={tickPath(ring, radius, middle)}
                stroke={Colors.white}
                strokeWidth={strokeWidth + 1}
                fill="none"
              />
            )}
          </Svg>
        </View>
      </GestureDetector>
      <View style={styles.centre}>{children(shown)}</View>
    </Directed>
  )
}

interface Scaled {
  /** Size factor, below 1 on small phones. */
  scale?: number
}

/** Dimmer for lights: a touch on any point of the ring selects the percentage at that point. */
export const DimmingArcSlider = ({ scale = 1, ...props }: DialProps & Scaled) => (
  <ArcDial
    {...props}
    text={(percent) => `${percent}%`}
    isStepMode={false}
    radius={120 * scale}
    strokeWidth={28 * scale}
    size={280 * scale}
  />
)

interface ArcSliderProps extends DialProps, Scaled {
  /** Disables the dial while nothing can be set: the ring is empty and ignores touches. */
  closedInStepMode?: boolean
}

/** Dial for climate devices, with a segment for each degree or speed. */
export const ArcSlider = ({ closedInStepMode, scale = 1, ...props }: ArcSliderProps) => (
  <ArcDial
    {...props}
    isStepMode
    isClosed={closedInStepMode}
    radius={127 * scale}
    strokeWidth={30 * scale}
    size={284 * scale}
  />
)

const styles = StyleSheet.create({
  dial: { alignSelf: 'center' },
  centre: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
})
