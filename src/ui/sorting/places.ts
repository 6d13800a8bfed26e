import { inFrame } from '../turned'

/**
 * Layout of a list or grid while its entries are dragged. The functions are worklets, as the
 * gestures call them on the UI thread.
 */

export interface Point {
  x: number
  y: number
}

/**
 * Direction of a list. In both directions `y` is the coordinate along the list and `x` the one
 * across it, so that a horizontal list is computed like a vertical one.
 */
export interface Run {
  isSideways?: boolean
  /**
   * Width of the window. Set only if the list is on a landscape screen that is rotated by 90°
   * because the window is upright.
   */
  turnedIn?: number
}

/**
 * Converts a point in the window to the list's coordinates. To convert the distance that a finger
 * has moved over a rotated list, pass 0 as `turnedIn`, so that no offset is added.
 */
export function alongList(point: Point, { isSideways, turnedIn }: Run): Point {
  'worklet'
  const { x, y } = inFrame(point, turnedIn)
  return isSideways ? { x: y, y: x } : { x, y }
}

export interface Grid {
  columns: number
  width: number
  /**
   * Entry id → height of the entry, or its width in a horizontal list. Entries on the same line are
   * equally high.
   */
  heights: Record<string, number>
  gap: number
  /** Direction of the next column: -1 in RTL. */
  toSide: 1 | -1
}

/**
 * Positions of all entries, relative to the first entry. The last element is the position after all
 * of them, at the end of the list.
 */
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
 * Index at which a dragged entry would be dropped: that of the position nearest to it, with the
 * other entries laid out as if it weren't in the list. Never lower than `first`.
 */
export function nearestIndex({ x, y }: Point, id: string, order: string[], grid: Grid, first = 0) {
  'worklet'
  const others = order.filter((other) => other !== id)
  const distances = positionsOf(others, grid).map((position) =>
    Math.hypot(position.x - x, position.y - y),
  )
  return distances.indexOf(Math.min(...distances.slice(first)), first)
}

/** Copy of the order with one id moved to another index. */
export function moved(order: string[], id: string, index: number) {
  'worklet'
  const others = order.filter((other) => other !== id)
  return [...others.slice(0, index), id, ...others.slice(index)]
}
