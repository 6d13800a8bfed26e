import { inFrame } from '../turned'

/** Places of a list or grid, as its entries are dragged over it. These run where the gestures do. */

export interface Point {
  x: number
  y: number
}

/** Which way a list runs. A sideways one is computed as if it ran down: y is along it, x across. */
export interface Run {
  isSideways?: boolean
  /** Width of the window, where the list lies on its side in it. */
  turnedIn?: number
}

/** A point of the window, or a movement of a finger over it with 0 for `turnedIn`. */
export function alongList(point: Point, { isSideways, turnedIn }: Run): Point {
  'worklet'
  const { x, y } = inFrame(point, turnedIn)
  return isSideways ? { x: y, y: x } : { x, y }
}

export interface Grid {
  columns: number
  /** Of one entry. */
  width: number
  /** Entries of one line are equally high. Of a sideways list: the widths. */
  heights: Record<string, number>
  gap: number
  /** -1 where lines run from right to left. */
  toSide: 1 | -1
}

/** Where each entry stands, seen from the first one, and where one more would. */
export function positionsOf(
  order: string[],
  { columns, width, heights, gap, toSide }: Grid,
): Point[] {
  'worklet'
  let y = 0
  return [...order, ''].map((_, index) => {
    const column = index % columns
    if (column === 0 && index > 0) y += (heights[order[index - 1]!] ?? 0) + gap
    return { x: column * (width + gap) * toSide, y }
  })
}

/** The place that an entry is nearest to while the others make way for it; never before the `first`. */
export function nearestIndex({ x, y }: Point, id: string, order: string[], grid: Grid, first = 0) {
  'worklet'
  const others = order.filter((other) => other !== id)
  const distances = positionsOf(others, grid).map((spot) => Math.hypot(spot.x - x, spot.y - y))
  return distances.indexOf(Math.min(...distances.slice(first)), first)
}

/** The order with one id taken out and put in at another place. */
export function moved(order: string[], id: string, place: number) {
  'worklet'
  const others = order.filter((other) => other !== id)
  return [...others.slice(0, place), id, ...others.slice(place)]
}
