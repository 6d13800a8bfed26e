import { Pressable, StyleSheet, View } from 'react-native'

import { Text } from '../text'

import { createFadingOverlay } from './fading'

type ToastPosition = 'top' | 'center' | 'bottom'

const DEFAULT_TIME = 2000
const MARGIN = 80

/** Shows a short message above everything. Several may be seen at once, each for its own time. */
export function Toast(
  text: string,
  ms = DEFAULT_TIME,
  hideOnPress = false,
  position: ToastPosition = 'top',
) {
  const toast = createFadingOverlay({
    style: [styles.layer, styles[position]],
    content: (
      <Pressable disabled={!hideOnPress} onPress={() => toast.close()}>
        <View style={styles.box} role="status" aria-live="polite">
          <Text style={styles.text}>{text}</Text>
        </View>
      </Pressable>
    ),
  })
  toast.open()
  setTimeout(toast.close, ms)
}

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    paddingHorizontal: 32,
    pointerEvents: 'box-none',
  },
  top: { justifyContent: 'flex-start', paddingTop: MARGIN },
  center: { justifyContent: 'center' },
  bottom: { justifyContent: 'flex-end', paddingBottom: MARGIN },
  box: {
    borderRadius: 20,
    paddingHorizontal: 18,
    paddingVertical: 10,
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  text: { color: '#fff', fontSize: 15, lineHeight: 21, textAlign: 'center' },
})
