import { isRTL } from '@/i18n'

interface Size {
  width: number
  height: number
}

export const WINDOW: Size = { width: 254, height: 144 }

const MARGIN = 32
const TOP = 64
/** Minimum distance from the top, to keep the phone's status bar free. */
const MIN_TOP = 20

/**
 * The latest drag of the window: `start` and `top` are the window's position before the drag, `dx`
 * and `dy` the distance that the finger has moved. `start` is measured from the left edge, in RTL
 * languages from the right edge.
 */
export interface Drag {
  start: number
  top: number
  dx: number
  dy: number
}

export const initialDrag = (screen: Size): Drag => ({
  start: screen.width - WINDOW.width - MARGIN,
  top: TOP,
  dx: 0,
  dy: 0,
})

/** Position of the window after a drag, clamped so that all of it stays on the screen. */
export function positionOf({ start, top, dx, dy }: Drag, screen: Size, isMirrored = isRTL) {
  const wanted = { start: start + (isMirrored ? -dx : dx), top: top + dy }
  return {
    start: Math.max(0, Math.min(wanted.start, screen.width - WINDOW.width)),
    top: Math.max(MIN_TOP, Math.min(wanted.top, screen.height - WINDOW.height)),
  }
}
