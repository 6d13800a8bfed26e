import { useSyncExternalStore } from 'react'
import { StyleSheet, View, type GestureResponderEvent } from 'react-native'

import { isRTL } from '@/i18n'

/** Milliseconds between the two taps of a slow double tap. */
const DOUBLE_TAP = 700
/** The same of a fast one. */
const FAST_DOUBLE_TAP = 400
const SIZE = 48

interface Press {
  at: number
  place?: { x: number; y: number }
  /** A key presses what has the focus, wherever that is. */
  focused?: unknown
}

let lastPress: Press | undefined
let shielded: Press | undefined
let timer: ReturnType<typeof setTimeout> | undefined
const listeners = new Set<() => void>()

const subscribe = (listener: () => void) => {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

function shield(press?: Press) {
  shielded = press
  listeners.forEach((listener) => listener())
}

/** For the view around the whole app: sees where each press begins, and takes none. */
export function recordPress({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) {
  lastPress = { at: Date.now(), place: { x: pageX, y: pageY } }
  return false
}

/** The same for Enter and the space bar. True for the second press on a page that is on its way out. */
export function recordKeyPress(focused: unknown) {
  if (shielded && shielded.focused === focused) return true
  lastPress = { at: Date.now(), focused }
  return false
}

/**
 * Call it when something else comes to lie under the finger: the second tap of a double tap must not press
 * that. Pages, sheets and dialogs do so by themselves. Everywhere else the app takes presses at once.
 */
export function shieldLastPress() {
  const left = lastPress ? lastPress.at + DOUBLE_TAP - Date.now() : 0
  if (left <= 0) return
  clearTimeout(timer)
  timer = setTimeout(shield, left)
  shield(lastPress)
}

/** For a button that people press on one page after the other, such as "Return": two slow taps are meant. */
export function expectNextPress() {
  if (lastPress) lastPress.at -= DOUBLE_TAP - FAST_DOUBLE_TAP
}

/** Lies above everything, in the view that sees the presses. */
export function DoubleTapShield() {
  const getPlace = () => shielded?.place
  const place = useSyncExternalStore(subscribe, getPlace, getPlace)
  if (!place) return null
  return (
    <View
      collapsable={false}
      {...{
        // A browser would take the focus from the field of a dialog that has just opened.
        onMouseDown: (event: Event) => event.preventDefault(),
        // Who scrolls is not in the middle of a double tap.
        onWheel: () => shield(),
      }}
      style={[
        styles.shield,
        // iPhones that read from the right swap `left` and `right`.
        { top: place.y - SIZE / 2, [isRTL ? 'end' : 'start']: place.x - SIZE / 2 },
      ]}
    />
  )
}

const styles = StyleSheet.create({
  shield: {
    position: 'absolute',
    width: SIZE,
    height: SIZE,
    // On Android, gestures below reach through a view without any colour.
    backgroundColor: '#00000001',
  },
})
