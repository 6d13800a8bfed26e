import { smoothLine, type Point } from './curve'

/** Y-coordinates of all points in an SVG path, including the control points of its curves. */
const heights = (path: string) =>
  (path.match(/-?[\d.]+/g) ?? []).map(Number).filter((_, index) => index % 2)

test('a smooth line passes its points and never swings beyond them', () => {
  const points: Point[] = [
    [0, 10],
    [10, 10],
    [20, 90],
    [30, 0],
    [40, 0],
  ]
  const line = smoothLine(points)
  expect(line).toContain('20 90')
  expect(Math.min(...heights(line))).toBe(0)
  expect(Math.max(...heights(line))).toBe(90)
  expect(smoothLine([])).toBe('')
  expect(smoothLine([[5, 7]])).toBe('M5 7')
})
