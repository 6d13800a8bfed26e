/*
 * Shows one picture that is loading, shown or lost, and lets gestures scale and move it. The
 * gestures write to shared values that drive the animated style, so the picture follows the
 * fingers without re-rendering. Only the end of a zoom is reported through `onZoom`; the parent
 * passes it back as `isZoomed`, which enables dragging.
 */
import { useEffect, useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import Animated, {
  runOnJS,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated'

import { lan_str } from '@/i18n'
import { Colors, useTimer } from '@/ui'

import { MediaError } from './mediaError'

const LOAD_TIMEOUT = 15_000
const MAX_SCALE = 5
const DOUBLE_TAP = 2.5

interface ZoomablePictureProps {
  uri: string
  label: string
  width: number
  height: number
  isZoomed: boolean
  /**
   * Called with true when the picture is zoomed in, and with false when it has its normal size
   * again. While it is zoomed in, dragging moves the picture instead of turning the page.
   */
  onZoom(isZoomed: boolean): void
}

/** Picture that zooms by pinch or double tap and can be dragged while it is zoomed. */
export function ZoomablePicture(props: ZoomablePictureProps) {
  const { uri, label, width, height, isZoomed, onZoom } = props
  const [state, setState] = useState<'loading' | 'shown' | 'lost'>('loading')
  const timer = useTimer()
  useEffect(() => {
    // A picture that neither loads nor fails within 15 seconds counts as lost. A retry returns to
    // 'loading', which starts the timer again.
    if (state === 'loading') timer.start(() => setState('lost'), LOAD_TIMEOUT)
    else timer.stop()
  }, [state, timer])
  const scale = useSharedValue(1)
  const [x, y] = [useSharedValue(0), useSharedValue(0)]
  const begun = useSharedValue({ scale: 1, x: 0, y: 0 })

  const hold = () => {
    'worklet'
    // Pinch and pan events report the change since the gesture began. Adding that to the current
    // values instead of this snapshot would count earlier movement again with each event.
    begun.set({ scale: scale.value, x: x.value, y: y.value })
  }
  /** Clamps the position, so that the picture always fills the page. */
  const setClampedPosition = (wantedX: number, wantedY: number, size: number) => {
    'worklet'
    // The picture grows around its centre, so each side overhangs by half of the extra size: with
    // a width of 400 and scale 2, x may range from -200 to 200. At scale 1 both limits are 0,
    // which centres the picture.
    const [farX, farY] = [((size - 1) * width) / 2, ((size - 1) * height) / 2]
    scale.set(size)
    x.set(Math.min(farX, Math.max(-farX, wantedX)))
    y.set(Math.min(farY, Math.max(-farY, wantedY)))
  }

  const pinch = Gesture.Pinch()
    .onStart(hold)
    .onUpdate((event) => {
      // Starting at 2.5, a pinch by 3 would give 7.5 and is held at 5; pinching in stops at 1.
      const size = Math.min(MAX_SCALE, Math.max(1, begun.value.scale * event.scale))
      setClampedPosition(begun.value.x, begun.value.y, size)
    })
    .onEnd(() => runOnJS(onZoom)(scale.value > 1))
  // Disabled at normal size, so that a sideways drag is left to the scroll view, which turns the
  // page.
  const pan = Gesture.Pan()
    .enabled(isZoomed)
    .onStart(hold)
    .onUpdate(({ translationX, translationY }) =>
      setClampedPosition(begun.value.x + translationX, begun.value.y + translationY, scale.value),
    )
  const twice = Gesture.Tap()
    .numberOfTaps(2)
    .onEnd(() => {
      // Read before the animation starts, because it decides both the target size and the value
      // reported below.
      const isLarge = scale.value > 1
      scale.set(withTiming(isLarge ? 1 : DOUBLE_TAP))
      x.set(withTiming(0))
      y.set(withTiming(0))
      runOnJS(onZoom)(!isLarge)
    })

  // Translation comes before scale, so x and y are screen distances and the picture moves as far
  // as the finger.
  const animatedStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: x.value }, { translateY: y.value }, { scale: scale.value }],
  }))
  // Replaces the image, so a retry mounts a new one, which loads the URI again.
  if (state === 'lost') {
    return (
      <View style={{ width, height }}>
        <MediaError onRetry={() => setState('loading')} />
      </View>
    )
  }
  return (
    <GestureDetector
      gesture={Gesture.Simultaneous(pinch, pan, twice)}
      touchAction={isZoomed ? 'none' : 'pan-x'}
    >
      <Animated.View style={[styles.page, { width, height }]}>
        <Animated.Image
          source={{ uri }}
          aria-label={label}
          style={[{ width, height }, animatedStyle]}
          resizeMode="contain"
          onLoad={() => setState('shown')}
          onError={() => setState('lost')}
        />
        {state === 'loading' && (
          <ActivityIndicator
            size="large"
            color={Colors.green}
            aria-label={lan_str('smart_loading')}
            style={StyleSheet.absoluteFill}
          />
        )}
      </Animated.View>
    </GestureDetector>
  )
}

/**
 * Keeps an enlarged picture from covering the neighbouring pages.
 */
const styles = StyleSheet.create({ page: { overflow: 'hidden' } })
