import { useState } from 'react'

/** Taps within this time (ms) belong to one double tap, or to an impatient finger. */
const DOUBLE_TAP = 300

/**
 * Guard against double taps: records a tap, and returns whether it only repeats the last one on the
 * same control. A toggle may have changed by then, and the second tap would undo the first. The
 * time runs from the next frame, as a busy phone delivers taps late.
 */
function createDoubleTapGuard() {
  let last: { control: string; until: number } | undefined
  return (control = '') => {
    const isRepeated = last?.control === control && Date.now() < last.until
    const tap = { control, until: Infinity }
    last = tap
    requestAnimationFrame(() => (tap.until = Date.now() + DOUBLE_TAP))
    return isRepeated
  }
}

export const useDoubleTapGuard = () => useState(createDoubleTapGuard)[0]
