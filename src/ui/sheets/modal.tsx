import { useCallback, useImperativeHandle, useRef, useState, type Ref } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import Animated, {
  runOnJS,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated'

import { lan_str } from '@/i18n'

import { countModals } from '../overlays/layer'
import { Portal } from '../overlays/portal'
import { useFrame } from '../frame'
import { Duration } from '../sizes'

const timing = { duration: Duration.sheet }

/** A modal's imperative handle, for its `ref`. */
export interface ModalControl {
  open(): void
  /** `callback` is called after the closing animation. */
  close(callback?: () => void): void
}

export interface ModalCallbacks {
  onOpened?(): void
  onClosed?(): void
}

type Phase = 'hidden' | 'open' | 'closing'

/** State and animation of a modal; `progress` runs from 0 (hidden) to 1 (open). */
export function useModal(
  ref: Ref<ModalControl> | undefined,
  { onOpened, onClosed }: ModalCallbacks,
) {
  const [phase, setPhase] = useState<Phase>('hidden')
  const now = useRef<Phase>('hidden')
  const whenClosed = useRef<() => void>(undefined)
  const progress = useSharedValue(0)

  const hide = useCallback(() => {
    if (now.current !== 'closing') return
    now.current = 'hidden'
    setPhase('hidden')
    whenClosed.current?.()
    onClosed?.()
  }, [onClosed])

  const open = useCallback(() => {
    if (now.current === 'open') return
    // If the modal is opened again during its closing animation, finish closing first: callers may
    // be waiting for `onClosed` or for the callback of `close`.
    hide()
    now.current = 'open'
    setPhase('open')
    progress.set(
      withTiming(1, timing, (finished) => {
        if (finished && onOpened) runOnJS(onOpened)()
      }),
    )
  }, [hide, onOpened, progress])

  const close = useCallback(
    (callback?: () => void) => {
      if (now.current !== 'open') return
      now.current = 'closing'
      whenClosed.current = callback
      setPhase('closing')
      progress.set(
        withTiming(0, timing, (finished) => {
          if (finished) runOnJS(hide)()
        }),
      )
    },
    [hide, progress],
  )

  useImperativeHandle(ref, () => ({ open, close }), [open, close])
  return { phase, progress, close }
}

interface VeilProps {
  progress: SharedValue<number>
  color: string
  /** Called by a tap outside the content; without it such a tap does nothing. */
  onPress?(): void
}

/** Dims the screen below a modal; less if another modal has dimmed the screen already. */
function Veil({ progress, color, onPress }: VeilProps) {
  const [strength] = useState(() => (countModals() > 1 ? 0.4 : 1))
  const fade = useAnimatedStyle(() => ({ opacity: progress.value * strength }))
  const { left } = useFrame()
  return (
    <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: color }, fade]}>
      <Pressable
        // In a wide window the app is a column in the middle: extends to the window's edges.
        style={[StyleSheet.absoluteFill, { left: -left, right: -left }]}
        disabled={!onPress}
        onPress={onPress}
        aria-label={lan_str('app_cancel')}
        tabIndex={-1}
      />
    </Animated.View>
  )
}

interface BackdropProps extends VeilProps {
  phase: Phase
  onEscape?(): void
  close(): void
  children: React.ReactNode
}

/** Renders a modal's dimmed backdrop and its content above the screen, until it has closed. */
export function Backdrop({ phase, progress, color, onPress, children, ...keys }: BackdropProps) {
  if (phase === 'hidden') return null
  return (
    <Portal isModal isLeaving={phase === 'closing'} {...keys}>
      <Veil progress={progress} color={color} onPress={onPress} />
      {children}
    </Portal>
  )
}
