import { useState } from 'react'

/** Taps closer together than this are one double tap, or what an impatient finger makes of it. */
const DOUBLE_TAP = 300

/**
 * Tells whether a tap is the second one of a double tap, or one more. What a control stands for may have turned
 * over by then, and nobody means to undo at once what he has just asked for. The time runs from when the last
 * tap shows: a busy phone hands on the next one late.
 */
function createDoubleTapGuard() {
  let last: { control: string; until: number } | undefined
  return (control = '') => {
    const isSecond = last?.control === control && Date.now() < last.until
    const tap = { control, until: Infinity }
    last = tap
    requestAnimationFrame(() => (tap.until = Date.now() + DOUBLE_TAP))
    return isSecond
  }
}

export const useDoubleTapGuard = () => useState(createDoubleTapGuard)[0]
