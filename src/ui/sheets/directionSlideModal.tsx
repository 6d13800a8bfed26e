import { type ReactNode, type Ref } from 'react'
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated'

import { Colors } from '../colors'
import { Directed } from '../directed'
import { useFrame } from '../frame'

import { Backdrop, useModal, type ModalCallbacks, type ModalControl } from './modal'

type Direction = 'down' | 'up' | 'left' | 'right'

/** Offset from which the content slides in, as a multiple of its own size. */
const origins: Record<Direction, [x: number, y: number]> = {
  down: [0, -1],
  up: [0, 1],
  left: [-1, 0],
  right: [1, 0],
}

const isVertical = (word: Direction) => word === 'down' || word === 'up'

/**
 * Offset from which the content slides in. Of a pair such as ['left', 'down'], only the vertical
 * direction counts.
 */
function originOf(direction: Direction | [Direction, Direction]) {
  const [first, second] = [direction].flat() as [Direction, Direction?]
  const isPair = second !== undefined && isVertical(first) !== isVertical(second)
  const word = isPair && isVertical(second) ? second : first
  const origin = second === undefined || isPair ? origins[word] : undefined
  if (!origin) throw new Error(`direction 参数 ${String(direction)} 为无效值`)
  return origin
}

interface DirectionSlideModalProps extends ModalCallbacks {
  ref?: Ref<ModalControl>
  children: ReactNode
  /**
   * Position of the content's top left corner in the window, as measured by `getlayout`; default:
   * the left edge of the app.
   */
  offsetX?: number
  offsetY?: number
  direction?: Direction | [Direction, Direction]
  backdropColor?: string
  cancelable?: boolean
  containerStyle?: StyleProp<ViewStyle>
}

/** Modal that slides in at a given position: menus below a button, lists beside a control. */
export function DirectionSlideModal({
  ref,
  children,
  offsetX,
  offsetY = 0,
  direction = 'down',
  backdropColor = Colors.black70,
  cancelable = false,
  containerStyle,
  ...callbacks
}: DirectionSlideModalProps) {
  const { phase, progress, close } = useModal(ref, callbacks)
  const frame = useFrame()
  const [x, y] = originOf(direction)
  const size = useSharedValue({ width: 1000, height: 1000 })

  const slide = useAnimatedStyle(() => ({
    transform: [
      { translateX: (1 - progress.value) * x * size.value.width },
      { translateY: (1 - progress.value) * y * size.value.height },
    ],
  }))

  return (
    <Backdrop
      phase={phase}
      progress={progress}
      color={backdropColor}
      onPress={cancelable ? () => close() : undefined}
      onEscape={cancelable ? () => close() : undefined}
      close={() => close()}
    >
      {/* In RTL, React Native swaps `left` and `right`. Here `left` has to stay the left edge,
          from which `offsetX` is measured. */}
      <Directed to="ltr" style={styles.area}>
        <Directed
          style={[
            styles.holder,
            { left: (offsetX ?? frame.left) - frame.left, top: offsetY },
            containerStyle,
          ]}
        >
          <Animated.View
            role="menu"
            style={slide}
            onLayout={({ nativeEvent }) => {
              size.value = nativeEvent.layout
            }}
          >
            {children}
          </Animated.View>
        </Directed>
      </Directed>
    </Backdrop>
  )
}

const styles = StyleSheet.create({
  area: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  holder: { position: 'absolute', overflow: 'hidden' },
})
