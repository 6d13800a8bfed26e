import { clamp } from './bounds'

/*
 * The open ring of a dial: its gap is at the bottom, and it fills clockwise from the lower left.
 * Finger and drawing share these functions, so they also run on the UI thread.
 */

export interface Ring {
  min: number
  max: number
  /** One segment for each value, the lowest included; without it the ring fills evenly. */
  isStepMode: boolean
}

/** Half the angle of the gap. */
const HALF_GAP = Math.PI / 4
const RING_ANGLE = 2 * (Math.PI - HALF_GAP)

const segmentsOf = ({ min, max, isStepMode }: Ring) => {
  'worklet'
  return max - min + (isStepMode ? 1 : 0)
}

/** How much of the ring is filled at a value, from 0 to 1. */
export function filledAt(value: number, ring: Ring) {
  'worklet'
  const segments = segmentsOf(ring)
  if (!(segments > 0)) return 0
  return clamp(value - ring.min + (ring.isStepMode ? 1 : 0), 0, segments) / segments
}

/** The value under a touch, which is told from the middle of the ring, x to the right and y down. */
export function valueAt(x: number, y: number, ring: Ring) {
  'worklet'
  // From straight down towards the right-hand side.
  const angle = (Math.atan2(x, y) + 2 * Math.PI) % (2 * Math.PI)
  const filled = clamp((2 * Math.PI - HALF_GAP - angle) / RING_ANGLE, 0, 1)
  const place = filled * segmentsOf(ring)
  // A hair's breadth past the end of a segment is still that segment.
  return ring.min + (ring.isStepMode ? Math.max(0, Math.ceil(place - 1e-9) - 1) : place)
}

/**
 * Where a drag may take the value: never across the gap from one end to the other. A ring of
 * segments moves by one at a time and waits for the finger to come back.
 */
export function limitDrag(value: number, touched: number, ring: Ring) {
  'worklet'
  const reach = ring.isStepMode ? 1 : (ring.max - ring.min) / 4
  return Math.abs(touched - value) > reach ? value : touched
}

const pointAt = (filled: number, radius: number, middle: number) => {
  const angle = 2 * Math.PI - HALF_GAP - filled * RING_ANGLE
  return `${middle + radius * Math.sin(angle)} ${middle + radius * Math.cos(angle)}`
}

/** A piece of the ring as a vector path. */
export function arcPath(from: number, to: number, radius: number, middle: number) {
  const isLong = (to - from) * RING_ANGLE >= Math.PI ? 1 : 0
  const [start, end] = [from, to].map((filled) => pointAt(filled, radius, middle))
  return `M${start} A${radius} ${radius} 0 ${isLong} 1 ${end}`
}

export const arcLength = (radius: number) => RING_ANGLE * radius

/** The lines between the segments, each one degree wide. */
export function tickPath(ring: Ring, radius: number, middle: number) {
  const segments = segmentsOf(ring)
  const half = Math.PI / 360 / RING_ANGLE
  return Array.from({ length: Math.max(0, Math.floor(segments) - 1) }, (_, index) => {
    const filled = (index + 1) / segments
    return arcPath(filled - half, filled + half, radius, middle)
  }).join('')
}
