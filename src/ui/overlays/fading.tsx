/*
 * Shows an overlay that fades in and, on closing, fades out before it is removed. Closing replaces
 * the overlay's content with the same component and `isOpen` false, so React keeps the instance
 * and its animated value: an overlay closed halfway fades back from there. The end callbacks run
 * only if an animation finishes.
 */
import { useEffect, useRef, useState, type ReactNode } from 'react'
import { Animated, Platform, type StyleProp, type ViewStyle } from 'react-native'

import { Duration } from '../sizes'

import { addOverlay, type OverlayHandle, type OverlayOptions } from './layer'

const DELAY = 20

interface FadeProps {
  isOpen: boolean
  /** Distance by which the content slides down while it fades in. */
  travel?: number
  style?: StyleProp<ViewStyle>
  onEnd?(): void
  children: ReactNode
}

function Fade({ isOpen, travel = 0, style, onEnd, children }: FadeProps) {
  const [progress] = useState(() => new Animated.Value(0))
  const whenDone = useRef(onEnd)
  // Declared before the effect that animates, so that a new animation finds the callback of the
  // same rendering.
  useEffect(() => {
    whenDone.current = onEnd
  })

  useEffect(() => {
    const animation = Animated.timing(progress, {
      toValue: isOpen ? 1 : 0,
      delay: isOpen ? DELAY : 0,
      duration: Duration.dialog,
      useNativeDriver: Platform.OS !== 'web',
    })
    animation.start(({ finished }) => finished && whenDone.current?.())
    return () => animation.stop()
  }, [isOpen, progress])

  // With a `travel` of 80, the content starts 80 above its place and is 40 above it at half
  // progress.
  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [-travel, 0] })
  return (
    <Animated.View style={[style, { opacity: progress, transform: [{ translateY }] }]}>
      {children}
    </Animated.View>
  )
}

interface FadingOptions
  extends
    Pick<FadeProps, 'travel' | 'style'>,
    Pick<OverlayOptions, 'isModal' | 'isLoading' | 'onEscape'> {
  content: ReactNode
  onOpened?(): void
  onClosed?(): void
}

export function createFadingOverlay(options: FadingOptions) {
  const { content, isModal, isLoading, onEscape, onOpened, onClosed, ...look } = options
  let overlay: OverlayHandle | undefined

  function open() {
    overlay?.remove()
    overlay = addOverlay(
      <Fade isOpen onEnd={onOpened} {...look}>
        {content}
      </Fade>,
      { isModal, isLoading, onEscape, close },
    )
  }

  function close() {
    // The handle is given up before the animation: a second `close` then does nothing, and `open`
    // adds a new overlay beside the one that is fading out.
    const closing = overlay
    overlay = undefined
    const end = () => {
      closing?.remove()
      onClosed?.()
    }
    closing?.replace(
      <Fade isOpen={false} onEnd={end} {...look}>
        {content}
      </Fade>,
      // The empty `close` keeps `closeAll` from removing this overlay before `onClosed` has run.
      { isModal, isLoading, isLeaving: true, close() {} },
    )
  }

  return { open, close, isOpen: () => !!overlay }
}
