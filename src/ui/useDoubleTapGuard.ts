import { useState } from 'react'

/** Maximum time (ms) between two taps that count as a double tap. */
const DOUBLE_TAP = 300

/**
 * Returns a function that records a tap on `control`. It returns true for the second tap of a
 * double tap on the same control, which has to be ignored: the first tap may have switched a
 * toggle, and the second would switch it back. The time is measured from the next frame, as a busy
 * phone delivers taps late.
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
