import { ActivityIndicator, StyleSheet, View, type StyleProp, type TextStyle } from 'react-native'

import { Colors } from '../colors'
import { Text } from '../text'

import { createFadingOverlay } from './fading'

interface LoadingOptions {
  bodyText?: string
  bodyTextStyle?: StyleProp<TextStyle>
  indicatorColor?: string
  backdropColor?: string
}

type Box = ReturnType<typeof createFadingOverlay>

function createBox(options: LoadingOptions): Box {
  const { bodyText, bodyTextStyle, indicatorColor = Colors.white, backdropColor } = options
  return createFadingOverlay({
    isModal: true,
    isLoading: true,
    style: [styles.backdrop, !!backdropColor && { backgroundColor: backdropColor }],
    content: (
      <View style={styles.box} role="progressbar" aria-label={bodyText}>
        <ActivityIndicator size="large" color={indicatorColor} />
        {!!bodyText && <Text style={[styles.text, bodyTextStyle]}>{bodyText}</Text>}
      </View>
    ),
  })
}

let shared: Box | undefined

/** Loading box that blocks the screen. Only one is shown at a time: a new one replaces it. */
export const ZMCommonLoading = {
  /**
   * `ms` is a timeout: the box closes after this time even if the work hasn't ended. With 0 there
   * is no timeout.
   */
  show(text: string, ms = 0, options?: LoadingOptions) {
    shared?.close()
    const box = createBox({ bodyText: text, ...options })
    shared = box
    box.open()
    if (ms > 0) setTimeout(box.close, ms)
  },

  /** Shows the box while `work` runs, and closes it whether the work succeeds or fails. */
  async during<Result>(work: () => Promise<Result>, text = ''): Promise<Result> {
    this.show(text)
    const own = shared
    try {
      return await work()
    } finally {
      own?.close()
    }
  },

  hide(ms = 0) {
    if (ms > 0) setTimeout(() => shared?.close(), ms)
    else shared?.close()
  },
}

const styles = StyleSheet.create({
  backdrop: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.55)',
  },
  box: {
    // Keeps a double click from selecting the text.
    userSelect: 'none',
    maxWidth: 240,
    alignItems: 'center',
    borderRadius: 15,
    padding: 8,
    backgroundColor: 'rgba(0,0,0,0.85)',
  },
  text: { marginTop: 5, color: Colors.white, fontSize: 15, textAlign: 'center' },
})
