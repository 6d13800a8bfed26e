import { useCallback, useRef } from 'react'

/** Taps closer together than this are one double tap, or what an impatient finger makes of it. */
const DOUBLE_TAP = 300

/**
 * Tells whether a tap is the second one of a double tap, or one more. What a control stands for may have turned
 * over by then, and nobody means to undo at once what he has just asked for. The time runs from when the last
 * tap shows: a busy phone hands on the next one late.
 */
export function useSecondTap() {
  const last = useRef<{ control: string; until: number }>(undefined)
  return useCallback((control = '') => {
    const isSecond = last.current?.control === control && Date.now() < last.current.until
    const tap = { control, until: Infinity }
    last.current = tap
    requestAnimationFrame(() => (tap.until = Date.now() + DOUBLE_TAP))
    return isSecond
  }, [])
}
