import { type ReactNode, type Ref } from 'react'
import {
  KeyboardAvoidingView,
  ScrollView,
  StyleSheet,
  View,
  type StyleProp,
  type ViewStyle,
} from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import Animated, {
  runOnJS,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { lan_str } from '@/i18n'

import { Picture } from '../picture'
import { Colors } from '../colors'
import { useFrame } from '../frame'
import { ImageRegistry } from '../pictures'
import { Pressable } from '../pressable'
import { Radius } from '../sizes'
import { swallowClick } from '../swallowClick'
import { useScrollShadow } from '../useScrollShadow'

import { Backdrop, useModal, type ModalCallbacks, type ModalControl } from './modal'
import { SheetHeader } from './sheetHeader'

/**
 * A sheet that is pulled down closes on release if it was pulled by more than `FAR_ENOUGH` (points)
 * or faster than `FAST_ENOUGH` (points per second).
 */
const FAR_ENOUGH = 90
const FAST_ENOUGH = 900

export interface TitledModalBoxProps extends ModalCallbacks {
  ref?: Ref<ModalControl>
  children?: ReactNode
  needTitle?: boolean
  titleStr?: string
  needCloseBtn?: boolean
  /** Custom header that replaces the title row. */
  titleElement?: ReactNode
  needScroll?: boolean
  /** Stays in view below the scrolling content. */
  footer?: ReactNode
  /** Lets the user close the sheet by a tap outside it, or by pulling it down. */
  cancelable?: boolean
  /** Handles the Escape key, for a custom header with its own close button. */
  onEscape?(): void
  containerStyle?: StyleProp<ViewStyle>
}

const CloseButton = ({ onPress }: { onPress(): void }) => (
  <Pressable
    role="button"
    aria-label={lan_str('app_cancel')}
    style={styles.close}
    onPress={onPress}
  >
    <Picture source={ImageRegistry.common.commom_bottom_modal_close} style={styles.closeIcon} />
  </Pressable>
)

/** Bottom sheet. Its header can be pulled down to close it. */
export function TitledModalBox({
  ref,
  children,
  needTitle = false,
  titleStr = '',
  needCloseBtn = true,
  titleElement,
  needScroll = false,
  footer,
  cancelable = true,
  onEscape,
  containerStyle,
  ...callbacks
}: TitledModalBoxProps) {
  const { phase, progress, close } = useModal(ref, callbacks)
  const { height } = useFrame()
  const { bottom } = useSafeAreaInsets()
  const pulled = useSharedValue(0)
  const { watch, fade } = useScrollShadow()
  const hide = () => close()

  const pull = Gesture.Pan()
    .enabled(cancelable)
    .onUpdate(({ translationY }) => {
      pulled.value = Math.max(0, translationY)
    })
    .onEnd(({ translationY, velocityY }) => {
      runOnJS(swallowClick)()
      if (translationY > FAR_ENOUGH || velocityY > FAST_ENOUGH) runOnJS(hide)()
      else pulled.value = withTiming(0)
    })

  const slide = useAnimatedStyle(() => ({
    transform: [{ translateY: (1 - progress.value) * height + pulled.value }],
  }))

  const hasCloseButton = needTitle && needCloseBtn && !titleElement
  const header =
    titleElement ??
    (needTitle && (
      <SheetHeader title={titleStr} end={hasCloseButton && <CloseButton onPress={hide} />} />
    ))

  return (
    <Backdrop
      phase={phase}
      progress={progress}
      color={Colors.black50}
      onPress={cancelable ? hide : undefined}
      onEscape={onEscape ?? (cancelable || hasCloseButton ? hide : undefined)}
      close={hide}
    >
      <KeyboardAvoidingView behavior="padding" style={styles.area}>
        <Animated.View
          role="dialog"
          aria-modal
          aria-label={titleStr}
          onLayout={() => {
            pulled.value = 0
          }}
          style={[
            styles.sheet,
            !!header && styles.curved,
            { paddingBottom: 8 + bottom },
            containerStyle,
            slide,
          ]}
        >
          {!!header && (
            <GestureDetector gesture={pull}>
              <View collapsable={false}>{header}</View>
            </GestureDetector>
          )}
          {needScroll ? (
            <View style={styles.content}>
              <ScrollView bounces={false} keyboardShouldPersistTaps="handled" {...watch}>
                {children}
              </ScrollView>
              {fade}
            </View>
          ) : (
            children
          )}
          {footer}
        </Animated.View>
      </KeyboardAvoidingView>
    </Backdrop>
  )
}

const styles = StyleSheet.create({
  area: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end', pointerEvents: 'box-none' },
  // Shrinks when the keyboard opens, so that the sheet's header and a text field in it stay in
  // view.
  sheet: {
    width: '100%',
    maxHeight: '92%',
    flexShrink: 1,
    backgroundColor: Colors.white,
    overflow: 'hidden',
  },
  content: { flexShrink: 1 },
  curved: { borderTopLeftRadius: Radius.sheet, borderTopRightRadius: Radius.sheet },
  // The close icon is a little below the title's middle, with a large touch area around it.
  close: { paddingHorizontal: 18, paddingTop: 22, paddingBottom: 14 },
  closeIcon: { width: 18, height: 18 },
})
