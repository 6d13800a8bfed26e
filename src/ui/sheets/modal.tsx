import { useCallback, useEffect, useImperativeHandle, useRef, useState, type Ref } from 'react'
import { BackHandler, Platform, Pressable, StyleSheet } from 'react-native'
import Animated, {
  runOnJS,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated'

import { lan_str } from '@/i18n'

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

/** Opens and closes a modal; `progress` runs from 0, out of sight, to 1. */
export function useModal(
  ref: Ref<ModalControl> | undefined,
  { onOpened, onClosed }: ModalCallbacks,
) {
  const [isShown, setShown] = useState(false)
  const isOpen = useRef(false)
  const whenClosed = useRef<() => void>(undefined)
  const progress = useSharedValue(0)

  const hide = useCallback(() => {
    setShown(false)
    whenClosed.current?.()
    onClosed?.()
  }, [onClosed])

  const open = useCallback(() => {
    if (isOpen.current) return
    isOpen.current = true
    setShown(true)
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
      progress.set(
        withTiming(0, { duration: DURATION }, (finished) => {
          if (finished) runOnJS(hide)()
        }),
      )
    },
    [hide, progress],
  )

  useImperativeHandle(ref, () => ({ open, close }), [open, close])
  return { isShown, progress, close }
}

/** A browser's Escape key and a phone's back key; sheets close by the first and swallow the second. */
function useKeys(isShown: boolean, onEscape?: () => void) {
  useEffect(() => {
    if (!isShown) return
    if (Platform.OS !== 'web') {
      const back = BackHandler.addEventListener('hardwareBackPress', () => true)
      return () => back.remove()
    }
    const press = ({ key }: KeyboardEvent) => key === 'Escape' && onEscape?.()
    window.addEventListener('keydown', press)
    return () => window.removeEventListener('keydown', press)
  }, [isShown, onEscape])
}

interface BackdropProps {
  isShown: boolean
  progress: SharedValue<number>
  color: string
  /** A tap outside the content; without it nothing happens. */
  onPress?(): void
  children: React.ReactNode
}

/** Covers the screen while a modal is shown. */
export function Backdrop({ isShown, progress, color, onPress, children }: BackdropProps) {
  const fade = useAnimatedStyle(() => ({ opacity: progress.value }))
  useKeys(isShown, onPress)
  if (!isShown) return null
  return (
    <Portal>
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
    </Portal>
  )
}
