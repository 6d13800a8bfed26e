/*
 * Shows a growing text above the app, either as a small bubble that can be dragged or as a
 * full-screen view with buttons for the font size. Position, font size and text live in a module
 * variable, and the components copy from it what they need to render. `update` appends to the text
 * and notifies the subscribed large view. Text is collected only from the first `open` on, and
 * goes on being collected after `close`.
 */
import { useState, useSyncExternalStore } from 'react'
import { PanResponder, Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { isRTL } from '@/i18n'

import { Colors } from '../colors'
import { useFrame } from '../frame'
import { swallowClick } from '../swallowClick'
import { Text } from '../text'

import { addOverlay, type OverlayHandle } from './layer'

const BUBBLE = 50
/**
 * Lower limit for the "-" button: at size 6, another press gives max(6, 5) = 6.
 */
const SMALLEST_FONT = 6

/**
 * State that outlives the overlay: when it is opened again, it has the same text, position and font
 * size.
 */
const state = { text: '', start: 0, top: 50, fontSize: 16 }
const listeners = new Set<() => void>()

/**
 * Returns the function that unsubscribes, as `useSyncExternalStore` requires. Defined outside the
 * component, so that it stays the same function and rendering doesn't subscribe anew.
 */
const subscribe = (listener: () => void) => {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

function Bubble({ onPress }: { onPress(): void }) {
  const { width } = useFrame()
  const [place, setPlace] = useState({ start: state.start, top: state.top })
  const [responder] = useState(() => {
    let grab = { x: 0, y: 0 }
    return PanResponder.create({
      // Only a movement starts a drag, so a plain tap still reaches the `Pressable` inside.
      onMoveShouldSetPanResponder: (_, { dx, dy }) => dx !== 0 || dy !== 0,
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant: (_, { x0, y0 }) => {
        // Touches are measured from the left edge, but `start` counts from the right edge in
        // right-to-left languages. With a width of 400 and `start` 0, the bubble's left edge is
        // then at 400 - 0 - 50 = 350.
        const left = isRTL ? width - state.start - BUBBLE : state.start
        // Distance from the bubble's corner to the finger. Without it the corner would jump to the
        // finger when the drag begins.
        grab = { x: x0 - left, y: y0 - state.top }
      },
      onPanResponderRelease: swallowClick,
      onPanResponderMove: (_, { moveX, moveY }) => {
        const left = moveX - grab.x
        // The same conversion backwards: a left edge of 290 in a width of 400 gives a `start` of
        // 60.
        state.start = isRTL ? width - left - BUBBLE : left
        state.top = moveY - grab.y
        setPlace({ start: state.start, top: state.top })
      },
    })
  })
  return (
    <View style={[styles.bubble, place]} {...responder.panHandlers}>
      <Pressable role="button" style={styles.bubbleFace} onPress={onPress}>
        <Text style={styles.bubbleText}>Debug</Text>
      </Pressable>
    </View>
  )
}

function LogView({ onShrink }: { onShrink(): void }) {
  // The snapshot is a string and is compared by value, so an update with an empty text causes no
  // new rendering.
  const text = useSyncExternalStore(subscribe, () => state.text)
  const [fontSize, setFontSize] = useState(state.fontSize)
  const { top, bottom } = useSafeAreaInsets()
  const grow = (by: number) => () => {
    // Calculates from the shared value and then copies it to the component's state: the first
    // keeps the size for the next time, the second redraws the text.
    state.fontSize = Math.max(SMALLEST_FONT, state.fontSize + by)
    setFontSize(state.fontSize)
  }
  const buttons = { '+': grow(1), '^': onShrink, '-': grow(-1) }
  return (
    <View style={[styles.large, { paddingTop: top, paddingBottom: bottom }]}>
      <ScrollView style={styles.scroll}>
        <Text style={{ color: Colors.white, fontSize }}>{text}</Text>
      </ScrollView>
      <View style={styles.buttons}>
        {Object.entries(buttons).map(([sign, press]) => (
          <Pressable key={sign} role="button" style={styles.button} onPress={press}>
            <Text style={styles.sign}>{sign}</Text>
          </Pressable>
        ))}
      </View>
    </View>
  )
}

function DebugLog() {
  const [isLarge, setLarge] = useState(false)
  if (isLarge) return <LogView onShrink={() => setLarge(false)} />
  return <Bubble onPress={() => setLarge(true)} />
}

let overlay: OverlayHandle | undefined
let wasOpened = false

/** On-screen log, to find faults on a user's phone. Never pass secrets to it. */
export const ZMTextDebugDialog = {
  open() {
    overlay?.remove()
    // The overlay isn't modal, so the app below stays usable. `closeAll` calls `close`, which also
    // clears the handle.
    overlay = addOverlay(<DebugLog />, { close: ZMTextDebugDialog.close })
    wasOpened = true
  },
  close() {
    overlay?.remove()
    overlay = undefined
  },
  update(text: string) {
    // Text that arrives before the first `open` is dropped, so the string doesn't grow for users
    // who never open the log.
    if (!wasOpened) return
    state.text += text
    listeners.forEach((listener) => listener())
  },
}

/**
 * `bubble` has no position of its own: `Bubble` adds `start` and `top` from its state.
 */
const styles = StyleSheet.create({
  bubble: { position: 'absolute', width: BUBBLE, height: BUBBLE },
  bubbleFace: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: BUBBLE / 2,
    borderWidth: 2,
    borderColor: '#0f0',
    backgroundColor: Colors.black,
  },
  bubbleText: { color: Colors.white, fontSize: 12 },
  large: { ...StyleSheet.absoluteFill, backgroundColor: Colors.black },
  scroll: { flex: 1, padding: 8 },
  buttons: { height: 30, flexDirection: 'row', justifyContent: 'space-evenly' },
  button: { width: 50, height: 30, alignItems: 'center', justifyContent: 'center' },
  sign: { color: Colors.white, fontSize: 24, lineHeight: 28 },
})
