/*
 * Checks the ring's conversion between touch points and values, on a continuous ring and on one
 * with 17 segments.
 */
import { filledAt, limitDrag, valueAt, type Ring } from './ring'

const light: Ring = { min: 0, max: 100, isStepMode: false }
const climate: Ring = { min: 16, max: 32, isStepMode: true }

test('a touch selects the value that the ring shows there', () => {
  // Points are relative to the centre, with y downwards. The top is half of the ring: 0.5 * 17 =
  // 8.5 lies in the ninth segment, which is 24.
  const touches: [x: number, y: number, percent: number, degrees: number][] = [
    [0, -120, 50, 24],
    [120, 0, 83, 30],
    [-120, 0, 17, 18],
    [-10, 120, 0, 16],
    [10, 120, 100, 32],
    [0, 120, 100, 32],
  ]
  for (const [x, y, percent, degrees] of touches) {
    expect(Math.round(valueAt(x, y, light))).toBe(percent)
    expect(valueAt(x, y, climate)).toBe(degrees)
  }
})

test('a touch in the middle of a segment selects its value', () => {
  for (let degrees = 16; degrees <= 32; degrees++) {
    // `filledAt` gives a segment's far end, so half a segment is taken off.
    const middle = filledAt(degrees, climate) - 0.5 / 17
    const angle = 2 * Math.PI - Math.PI / 4 - middle * 1.5 * Math.PI
    expect(valueAt(Math.sin(angle), Math.cos(angle), climate)).toBe(degrees)
  }
  expect(filledAt(16, climate)).toBeCloseTo(1 / 17)
  expect(filledAt(32, climate)).toBe(1)
  expect(filledAt(0, light)).toBe(0)
})

test('a drag never jumps across the gap', () => {
  // The continuous ring allows steps up to a quarter of its range, here 25.
  expect(limitDrag(95, 100, light)).toBe(100)
  expect(limitDrag(100, 0, light)).toBe(100)
  expect(limitDrag(40, 62, light)).toBe(62)
  expect(limitDrag(24, 25, climate)).toBe(25)
  expect(limitDrag(24, 26, climate)).toBe(24)
})
