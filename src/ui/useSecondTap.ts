import { useCallback, useRef } from 'react'

/** Taps closer together than this are one double tap. */
const DOUBLE_TAP = 300

/**
 * Tells whether a tap is the second one of a double tap. What a control stands for may have turned over
 * by then, and nobody means to undo at once what he has just asked for.
 */
export function useSecondTap() {
  const last = useRef<{ control: string; at: number }>(undefined)
  return useCallback((control = '') => {
    const at = Date.now()
    const isSecond = last.current?.control === control && at - last.current.at < DOUBLE_TAP
    last.current = isSecond ? undefined : { control, at }
    return isSecond
  }, [])
}
