/*
 * Shows one picture in a transparent sheet as tall as the frame, where a press anywhere inside
 * closes it through the same `ref` that the caller opens it with.
 */
import { type RefObject } from 'react'
import { Image, Pressable, StyleSheet, type ImageSourcePropType } from 'react-native'

import { lan_str } from '@/i18n'

import { Colors } from '../colors'
import { useFrame } from '../frame'

import { type ModalControl } from './modal'
import { TitledModalBox } from './titledModalBox'

interface LargePictureProps {
  /**
   * Has to be a ref object, not a callback ref, as `close` reads `ref.current`.
   */
  ref: RefObject<ModalControl | null>
  source: ImageSourcePropType | undefined
}

/** Full-screen picture; a tap closes it. */
export function LargePicture({ ref, source }: LargePictureProps) {
  const { height } = useFrame()
  // Also passed as `onEscape`: without a title, a close button or `cancelable`, the sheet has no
  // Escape handler of its own.
  const close = () => ref.current?.close()
  return (
    <TitledModalBox
      ref={ref}
      needCloseBtn={false}
      cancelable={false}
      onEscape={close}
      containerStyle={[styles.clear, { height, maxHeight: height }]}
    >
      <Pressable
        role="button"
        aria-label={lan_str('app_close')}
        style={styles.whole}
        onPress={close}
      >
        <Image source={source} style={styles.picture} resizeMode="contain" />
      </Pressable>
    </TitledModalBox>
  )
}

const styles = StyleSheet.create({
  clear: { backgroundColor: Colors.clear },
  whole: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  picture: { width: 350, height: 350 },
})
