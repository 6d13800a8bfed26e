import { clamp } from './bounds'

/*
 * Geometry of a dial's ring. The ring has a gap at the bottom, and fills clockwise from the lower
 * left. Some functions are worklets, as gestures call them on the UI thread.
 */

export interface Ring {
  min: number
  max: number
  /**
   * Divides the ring into segments, one for each value including the lowest. Otherwise the ring
   * fills continuously.
   */
  isStepMode: boolean
}

/** Half the angle of the gap, in radians: the gap takes a quarter of the circle. */
const HALF_GAP = Math.PI / 4
const RING_ANGLE = 2 * (Math.PI - HALF_GAP)

const segmentsOf = ({ min, max, isStepMode }: Ring) => {
  'worklet'
  return max - min + (isStepMode ? 1 : 0)
}

/** Filled part of the ring at a value, from 0 to 1. */
export function filledAt(value: number, ring: Ring) {
  'worklet'
  const segments = segmentsOf(ring)
  if (!(segments > 0)) return 0
  return clamp(value - ring.min + (ring.isStepMode ? 1 : 0), 0, segments) / segments
}

/** Value at a touched point, whose position is relative to the ring's centre: x to the right, y down. */
export function valueAt(x: number, y: number, ring: Ring) {
  'worklet'
  // Angle from the bottom of the ring to the touched point, counted counterclockwise.
  const angle = (Math.atan2(x, y) + 2 * Math.PI) % (2 * Math.PI)
  const filled = clamp((2 * Math.PI - HALF_GAP - angle) / RING_ANGLE, 0, 1)
  const position = filled * segmentsOf(ring)
  // The tolerance keeps a rounding error at the end of a segment from selecting the next one.
  return ring.min + (ring.isStepMode ? Math.max(0, Math.ceil(position - 1e-9) - 1) : position)
}

/**
 * Next value in a drag; `touched` is the value under the finger. The value can't jump across the
 * gap from one end of the ring to the other. In a ring with segments it only moves to a
 * neighbouring segment: while the finger is further away, the value stays.
 */
export function limitDrag(value: number, touched: number, ring: Ring) {
  'worklet'
  const maxStep = ring.isStepMode ? 1 : (ring.max - ring.min) / 4
  return Math.abs(touched - value) > maxStep ? value : touched
}

const pointAt = (filled: number, radius: number, middle: number) => {
  const angle = 2 * Math.PI - HALF_GAP - filled * RING_ANGLE
  return `${middle + radius * Math.sin(angle)} ${middle + radius * Math.cos(angle)}`
}

/** SVG path of a part of the ring; `from` and `to` are between 0 and 1. */
export function arcPath(from: number, to: number, radius: number, middle: number) {
  const isLong = (to - from) * RING_ANGLE >= Math.PI ? 1 : 0
  const [start, end] = [from, to].map((filled) => pointAt(filled, radius, middle))
  return `M${start} A${radius} ${radius} 0 ${isLong} 1 ${end}`
}

export const arcLength = (radius: number) => RING_ANGLE * radius

/** SVG path of the separators between the segments, each one degree wide. */
export function tickPath(ring: Ring, radius: number, middle: number) {
  const segments = segmentsOf(ring)
  const half = Math.PI / 360 / RING_ANGLE
  return Array.from({ length: Math.max(0, Math.floor(segments) - 1) }, (_, index) => {
    const filled = (index + 1) / segments
    return arcPath(filled - half, filled + half, radius, middle)
  }).join('')
}
