import { useEffect, useRef, useState, type ReactNode } from 'react'
import { Animated, Platform, type StyleProp, type ViewStyle } from 'react-native'

import { onBackKey } from '@/platform/backKey'

import { addOverlay, type OverlayHandle } from './layer'

export const FADE = 135
const DELAY = 20

interface FadeProps {
  isOpen: boolean
  /** How far above its place the content starts. */
  travel?: number
  /** Nothing behind it can be used: a back key closes no screen below. */
  isModal?: boolean
  style?: StyleProp<ViewStyle>
  onEnd?(): void
  children: ReactNode
}

function Fade({ isOpen, travel = 0, isModal, style, onEnd, children }: FadeProps) {
  const [progress] = useState(() => new Animated.Value(0))
  const whenDone = useRef(onEnd)
  useEffect(() => {
    whenDone.current = onEnd
  })

  useEffect(() => {
    const animation = Animated.timing(progress, {
      toValue: isOpen ? 1 : 0,
      delay: isOpen ? DELAY : 0,
      duration: FADE,
      useNativeDriver: Platform.OS !== 'web',
    })
    animation.start(({ finished }) => finished && whenDone.current?.())
    return () => animation.stop()
  }, [isOpen, progress])

  useEffect(() => (isModal && isOpen ? onBackKey(() => true) : undefined), [isModal, isOpen])

  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [-travel, 0] })
  return (
    <Animated.View
      style={[
        style,
        { opacity: progress, transform: [{ translateY }] },
        // What is on its way out takes no second press, nor does the screen below it.
        !isOpen && { pointerEvents: isModal ? 'box-only' : 'none' },
      ]}
    >
      {children}
    </Animated.View>
  )
}

interface FadingOptions extends Pick<FadeProps, 'travel' | 'isModal' | 'style'> {
  content: ReactNode
  onOpened?(): void
  onClosed?(): void
}

/** An overlay that fades in when it is opened, and out when it is closed. */
export function createFadingOverlay({ content, onOpened, onClosed, ...look }: FadingOptions) {
  let overlay: OverlayHandle | undefined

  function open() {
    overlay?.remove()
    overlay = addOverlay(
      <Fade isOpen onEnd={onOpened} {...look}>
        {content}
      </Fade>,
    )
  }

  function close() {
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
    )
  }

  return { open, close }
}
