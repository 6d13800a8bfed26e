import { useCallback, useEffect, useImperativeHandle, useRef, useState, type Ref } from 'react'
import { Platform, Pressable, StyleSheet, View } from 'react-native'
import Animated, {
  runOnJS,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated'

import { lan_str } from '@/i18n'
import { onBackKey } from '@/platform/backKey'

import { Portal } from '../overlays/portal'

const DURATION = 175

/** How a screen opens and closes what it has placed. */
export interface ModalControl {
  open(): void
  /** `callback` runs once the content is out of sight. */
  close(callback?: () => void): void
}

export interface ModalCallbacks {
  onOpened?(): void
  onClosed?(): void
}

type Phase = 'hidden' | 'open' | 'closing'

/** Opens and closes a modal; `progress` runs from 0, out of sight, to 1. */
export function useModal(
  ref: Ref<ModalControl> | undefined,
  { onOpened, onClosed }: ModalCallbacks,
) {
  const [phase, setPhase] = useState<Phase>('hidden')
  const isOpen = useRef(false)
  const whenClosed = useRef<() => void>(undefined)
  const progress = useSharedValue(0)

  const hide = useCallback(() => {
    setPhase('hidden')
    whenClosed.current?.()
    onClosed?.()
  }, [onClosed])

  const open = useCallback(() => {
    if (isOpen.current) return
    isOpen.current = true
    setPhase('open')
    progress.set(
      withTiming(1, { duration: DURATION }, (finished) => {
        if (finished && onOpened) runOnJS(onOpened)()
      }),
    )
  }, [onOpened, progress])

  const close = useCallback(
    (callback?: () => void) => {
      if (!isOpen.current) return
      isOpen.current = false
      whenClosed.current = callback
      setPhase('closing')
      progress.set(
        withTiming(0, { duration: DURATION }, (finished) => {
          if (finished) runOnJS(hide)()
        }),
      )
    },
    [hide, progress],
  )

  useImperativeHandle(ref, () => ({ open, close }), [open, close])
  return { phase, progress, close }
}

/** A browser's Escape key and a phone's back key; sheets close by the first and swallow the second. */
function useKeys(isOpen: boolean, onEscape?: () => void) {
  useEffect(() => (isOpen ? onBackKey(() => true) : undefined), [isOpen])
  useEffect(() => {
    if (!isOpen || Platform.OS !== 'web') return
    const press = ({ key }: KeyboardEvent) => key === 'Escape' && onEscape?.()
    window.addEventListener('keydown', press)
    return () => window.removeEventListener('keydown', press)
  }, [isOpen, onEscape])
}

interface BackdropProps {
  phase: Phase
  progress: SharedValue<number>
  color: string
  /** A tap outside the content; without it nothing happens. */
  onPress?(): void
  children: React.ReactNode
}

/** Covers the screen while a modal is shown. */
export function Backdrop({ phase, progress, color, onPress, children }: BackdropProps) {
  const fade = useAnimatedStyle(() => ({ opacity: progress.value }))
  useKeys(phase === 'open', onPress)
  if (phase === 'hidden') return null
  return (
    <Portal>
      {/* What is on its way out takes no second press, nor does the screen below it. */}
      <View
        style={[StyleSheet.absoluteFill, { pointerEvents: phase === 'open' ? 'auto' : 'box-only' }]}
      >
        <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: color }, fade]}>
          <Pressable
            style={StyleSheet.absoluteFill}
            disabled={!onPress}
            onPress={onPress}
            aria-label={lan_str('app_cancel')}
            tabIndex={-1}
          />
        </Animated.View>
        {children}
      </View>
    </Portal>
  )
}
