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

import { useExclusiveDrag } from './ownDrag'
import { arcLength, arcPath, filledAt, limitDrag, tickPath, valueAt, type Ring } from './ring'
import { useSliderKeys } from './useSliderKeys'

const AnimatedPath = Animated.createAnimatedComponent(Path)

export interface DialProps {
  /** What the dial sets, for screen readers. */
  label: string
  value: number
  min?: number
  max?: number
  /** How a value reads to those who can't see the dial. */
  text?(value: number): string
  color?: string
  enable?: boolean
  /** For a form that shows the value elsewhere too: `onChange` hears of those on the way as well. */
  isLive?: boolean
  /** Told once, when the finger lifts or the keys rest. */
  onChange(value: number): void
  /** The middle; it gets the value under the finger. */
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
  place: SharedValue<number>
  ring: Ring
  radius: number
  middle: number
  strokeWidth: number
  color: string
}

/** The coloured part, drawn from its length alone: the finger moves it without a redraw. */
function FilledArc({ place, ring, radius, middle, strokeWidth, color }: FilledArcProps) {
  const length = arcLength(radius)
  const filled = useAnimatedProps(() => ({
    strokeDashoffset: length * (1 - filledAt(place.value, ring)),
  }))
  return (
    <AnimatedPath
      d={arcPath(0, 1, radius, middle)}
      stroke={color}
      strokeWidth={strokeWidth}
      // A gap longer than the ring keeps a hairline from showing at its end.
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
  const place = useSharedValue(value)
  const isTouched = useSharedValue(false)
  /** The value under the finger; without one the caller's counts. */
  const [held, setHeld] = useState<number>()
  const isHeld = held !== undefined
  const shown = held ?? value
  const isOpen = enable && !isClosed

  useEffect(() => {
    if (!isHeld) place.set(withTiming(value, { duration: 250 }))
  }, [isHeld, value, place])

  function hold(next: number) {
    setHeld(next)
    if (isLive) onChange(next)
  }

  function release(chosen: number) {
    setHeld(undefined)
    onChange(chosen)
  }

  const turn = useExclusiveDrag()
    .enabled(isOpen)
    .onBegin(({ x, y }) => {
      'worklet'
      // The corners of the dial's square are no part of the ring.
      if (Math.hypot(x - middle, y - middle) > middle) return
      isTouched.set(true)
      place.set(valueAt(x - middle, y - middle, ring))
      runOnJS(hold)(Math.round(place.value))
    })
    .onUpdate(({ x, y }) => {
      'worklet'
      if (!isTouched.value) return
      const before = Math.round(place.value)
      place.set(limitDrag(place.value, valueAt(x - middle, y - middle, ring), ring))
      const now = Math.round(place.value)
      if (now !== before) runOnJS(hold)(now)
    })
    .onFinalize(() => {
      'worklet'
      if (!isTouched.value) return
      isTouched.set(false)
      runOnJS(release)(Math.round(place.value))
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
      place.set(withTiming(next, { duration: 100 }))
    },
    onCommit: release,
  })

  return (
    <Directed to="ltr" style={[styles.dial, { width: size, height: size }]}>
      <GestureDetector gesture={turn}>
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
                place={place}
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
  /** Below 1 on small phones. */
  scale?: number
}

/** The dial of lights: any percentage at once, wherever the ring is touched. */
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
  /** Nothing can be set at present: the ring is empty and takes no touch. */
  closedInStepMode?: boolean
}

/** The dial of climate devices: a segment for each degree or speed. */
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
