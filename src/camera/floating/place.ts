import { isRTL } from '@/i18n'

interface Size {
  width: number
  height: number
}

export const WINDOW: Size = { width: 254, height: 144 }

const MARGIN = 32
const TOP = 64
/** Leaves the phone's status bar free. */
const MIN_TOP = 20

/** Where the last drag began and how far it has come; `start` counts from where reading begins. */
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

/** The place nearest to the finger's at which the whole window is on the screen. */
export function positionOf({ start, top, dx, dy }: Drag, screen: Size, isMirrored = isRTL) {
  const wanted = { start: start + (isMirrored ? -dx : dx), top: top + dy }
  return {
    start: Math.max(0, Math.min(wanted.start, screen.width - WINDOW.width)),
    top: Math.max(MIN_TOP, Math.min(wanted.top, screen.height - WINDOW.height)),
  }
}
