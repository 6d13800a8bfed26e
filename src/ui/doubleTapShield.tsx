import { useSyncExternalStore } from 'react'
import { StyleSheet, View, type GestureResponderEvent } from 'react-native'

import { isRTL } from '@/i18n'

/** Maximum time (ms) between the two taps of a slow double tap. */
const DOUBLE_TAP = 700
/** Maximum time (ms) between the two taps of a fast double tap. */
const FAST_DOUBLE_TAP = 400
const SIZE = 48

interface Press {
  at: number
  position?: { x: number; y: number }
  /** For a press of Enter or the space bar: the element with the keyboard focus. */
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

/**
 * Touch handler of the view around the whole app: records the time and position of each press.
 * Returns false, so that the touch still reaches the views inside.
 */
export function recordPress({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) {
  lastPress = { at: Date.now(), position: { x: pageX, y: pageY } }
  return false
}

/**
 * Records a press of Enter or the space bar. Returns true if the caller has to ignore the press:
 * the user has pressed the same element twice, and the first press has just opened or closed
 * something.
 */
export function recordKeyPress(focused: unknown) {
  if (shielded && shielded.focused === focused) return true
  lastPress = { at: Date.now(), focused }
  return false
}

/**
 * Blocks the second tap of a double tap, which would press content that has just appeared under the
 * finger. Pages, sheets and dialogs call this themselves; call it for other content that appears
 * after a press. Only the position of the last press is blocked: presses elsewhere work at once.
 */
export function shieldLastPress() {
  const left = lastPress ? lastPress.at + DOUBLE_TAP - Date.now() : 0
  if (left <= 0) return
  clearTimeout(timer)
  timer = setTimeout(shield, left)
  shield(lastPress)
}

/**
 * Call this when a button is pressed that the next page may show at the same position, such as the
 * back button. The user may want to press it again soon, so the second press is blocked for a
 * shorter time.
 */
export function expectNextPress() {
  if (lastPress) lastPress.at -= DOUBLE_TAP - FAST_DOUBLE_TAP
}

/**
 * Invisible view that blocks the position of the last press. Render it above everything else, inside
 * the view that records the presses.
 */
export function DoubleTapShield() {
  const getPosition = () => shielded?.position
  const position = useSyncExternalStore(subscribe, getPosition, getPosition)
  if (!position) return null
  return (
    <View
      collapsable={false}
      {...{
        // Browsers only: without this, the blocked press would take the focus from the text field
        // of a dialog that has just opened.
        onMouseDown: (event: Event) => event.preventDefault(),
        // The user scrolls, so the last press wasn't the first tap of a double tap: stop blocking.
        onWheel: () => shield(),
      }}
      style={[
        styles.shield,
        // `position.x` is the distance from the left edge. In RTL the left edge is `end`; `left`
        // would be the right edge on iPhones, which swap the two.
        { top: position.y - SIZE / 2, [isRTL ? 'end' : 'start']: position.x - SIZE / 2 },
      ]}
    />
  )
}

const styles = StyleSheet.create({
  shield: {
    position: 'absolute',
    width: SIZE,
    height: SIZE,
    // Not fully transparent: on Android, gestures would pass through a fully transparent view to
    // those below.
    backgroundColor: '#00000001',
  },
})
