import { alongList, moved, nearestIndex, positionsOf } from './places'

test('a dragged cell takes the place that it covers, in both directions of reading', () => {
  const order = ['a', 'b', 'c', 'd', 'e', 'f', 'g', 'h']
  const heights = Object.fromEntries(order.map((id) => [id, 80]))
  for (const toSide of [1, -1] as const) {
    const grid = { columns: 3, width: 100, heights, gap: 10, toSide }
    const { x, y } = positionsOf(order, grid)[4]!
    expect(nearestIndex({ x: x + 40 * toSide, y: y - 30 }, 'a', order, grid)).toBe(4)
    expect(nearestIndex({ x, y: 900 }, 'a', order, grid)).toBe(7)
  }
  expect(moved(['a', 'b', 'c', 'd'], 'b', 2)).toEqual(['a', 'c', 'b', 'd'])
})

test('a row passes a low header and stays after the first one', () => {
  const heights = { now: 30, a: 68, b: 68, later: 30, c: 68 }
  const grid = { columns: 1, width: 300, heights, gap: 10, toSide: 1 as const }
  const order = ['now', 'a', 'b', 'later', 'c']
  const place = (y: number) => nearestIndex({ x: 0, y }, 'b', order, grid, 1)
  // Without the dragged entry the others are at y = 0, 40, 118 and 158; the list ends at 236.
  expect([-200, 75, 130, 150, 210].map(place)).toEqual([1, 1, 2, 3, 4])
  // No flicker: at the same point the entry stays where it was just moved to.
  expect(nearestIndex({ x: 0, y: 150 }, 'b', moved(order, 'b', 3), grid, 1)).toBe(3)
})

test.each([
  ['down', {}, { x: 30, y: 100 }],
  ['sideways', { isSideways: true }, { x: 100, y: 30 }],
  // Down the window is the right of a view that lies on its side, and the window's right is its top.
  ['sideways on its side', { isSideways: true, turnedIn: 390 }, { x: 360, y: 100 }],
  ['down on its side', { turnedIn: 390 }, { x: 100, y: 360 }],
])('a finger in the window is followed along a list that runs %s', (_, run, seen) => {
  expect(alongList({ x: 30, y: 100 }, run)).toEqual(seen)
})
