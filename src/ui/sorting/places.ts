import { inFrame } from '../turned'

/**
 * Layout of a list or grid while its entries are dragged. The functions are worklets, as the
 * gestures call them on the UI thread.
 */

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
  /** Width of one entry. */
  width: number
  /** Entries of one line are equally high. Of a sideways list: the widths. */
  heights: Record<string, number>
  gap: number
  /** Direction of the next column: -1 in RTL. */
  toSide: 1 | -1
}

/** Position of each entry, relative to the first one, and then of the end of the list. */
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

/**
 * Index to which a dragged entry is nearest, once the others have made room for it; at least
 * `first`.
 */
export function nearestIndex({ x, y }: Point, id: string, order: string[], grid: Grid, first = 0) {
  'worklet'
  const others = order.filter((other) => other !== id)
  const distances = positionsOf(others, grid).map((spot) => Math.hypot(spot.x - x, spot.y - y))
  return distances.indexOf(Math.min(...distances.slice(first)), first)
}

/** Moves an id to another index. */
export function moved(order: string[], id: string, place: number) {
  'worklet'
  const others = order.filter((other) => other !== id)
  return [...others.slice(0, place), id, ...others.slice(place)]
}
