import { Keyboard, Platform, Pressable, StyleSheet } from 'react-native'

import { Colors } from '../colors'
import { shieldLastPress } from '../doubleTapShield'
import { Space } from '../sizes'
import { Text } from '../text'

import { createFadingOverlay } from './fading'

type ToastPosition = 'top' | 'center' | 'bottom'

const DEFAULT_TIME = 2000
const MARGIN = 80

/** Blurs what lies behind the translucent box, so that only the toast's text can be read. */
const blur = Platform.OS === 'web' && ({ backdropFilter: 'blur(16px)' } as object)

/**
 * Height of the open keyboard, which covers the bottom of the window. Browsers have no
 * `Keyboard.metrics`.
 */
const keyboardHeight = () => (Platform.OS === 'web' ? 0 : (Keyboard.metrics()?.height ?? 0))

/** Toast: a short message above everything. Several can show at once, each with its own timeout. */
export function Toast(
  text: string,
  ms = DEFAULT_TIME,
  hideOnPress = false,
  position: ToastPosition = 'top',
) {
  const toast = createFadingOverlay({
    style: [
      styles.box,
      blur,
      styles[position],
      position === 'bottom' && { marginBottom: MARGIN + keyboardHeight() },
    ],
    content: (
      <Pressable
        disabled={!hideOnPress}
        onPress={() => {
          shieldLastPress()
          toast.close()
        }}
      >
        <Text role="alert" aria-live="polite" style={styles.text}>
          {text}
        </Text>
      </Pressable>
    ),
  })
  toast.open()
  setTimeout(toast.close, ms)
}

const styles = StyleSheet.create({
  box: {
    alignSelf: 'center',
    marginHorizontal: Space.xxl,
    borderRadius: 20,
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  top: { marginTop: MARGIN },
  center: { marginVertical: 'auto' },
  bottom: { marginTop: 'auto' },
  text: {
    paddingHorizontal: 18,
    paddingVertical: 10,
    color: Colors.white,
    fontSize: 15,
    lineHeight: 21,
    textAlign: 'center',
  },
})
