import { alongList, moved, nearestIndex, positionsOf } from './places'

test('a dragged cell gets the index of the cell that it covers, also in RTL', () => {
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

test('a dragged row can pass a low header, but stays below the first one', () => {
  const heights = { now: 30, a: 68, b: 68, later: 30, c: 68 }
  const grid = { columns: 1, width: 300, heights, gap: 10, toSide: 1 as const }
  const order = ['now', 'a', 'b', 'later', 'c']
  const indexAt = (y: number) => nearestIndex({ x: 0, y }, 'b', order, grid, 1)
  // Without the dragged entry the others are at y = 0, 40, 118 and 158; the list ends at 236.
  expect([-200, 75, 130, 150, 210].map(indexAt)).toEqual([1, 1, 2, 3, 4])
  // No flicker: while the finger stays at the same point, the entry keeps the index to which it has
  // just moved.
  expect(nearestIndex({ x: 0, y: 150 }, 'b', moved(order, 'b', 3), grid, 1)).toBe(3)
})

test.each([
  ['vertically', {}, { x: 30, y: 100 }],
  ['horizontally', { isSideways: true }, { x: 100, y: 30 }],
  // The view is rotated: down in the window is right in the view, and right in the window is up in
  // the view.
  ['horizontally in a rotated view', { isSideways: true, turnedIn: 390 }, { x: 360, y: 100 }],
  ['vertically in a rotated view', { turnedIn: 390 }, { x: 100, y: 360 }],
])('converts a touch to the coordinates of a list that runs %s', (_, run, expected) => {
  expect(alongList({ x: 30, y: 100 }, run)).toEqual(expected)
})
