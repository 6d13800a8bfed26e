/** Places in a grid, as cells are dragged over it. These run where the gestures do. */

const COLUMNS = 3

export interface Grid {
  /** Size of a cell and the space between two. */
  width: number
  height: number
  gap: number
  /** -1 where lines run from right to left. */
  toSide: 1 | -1
}

/** Where the cell at a place stands, seen from where the first one does. */
export function spot(place: number, { width, height, gap, toSide }: Grid) {
  'worklet'
  return {
    x: (place % COLUMNS) * (width + gap) * toSide,
    y: Math.floor(place / COLUMNS) * (height + gap),
  }
}

/** The place that a cell covers most of. */
export function placeAt({ x, y }: { x: number; y: number }, count: number, grid: Grid) {
  'worklet'
  const { width, height, gap, toSide } = grid
  const column = Math.min(Math.max(Math.round((x * toSide) / (width + gap)), 0), COLUMNS - 1)
  const row = Math.max(Math.round(y / (height + gap)), 0)
  return Math.min(row * COLUMNS + column, count - 1)
}

/** The order with one id taken out and put in at another place. */
export function moved(order: string[], id: string, place: number) {
  'worklet'
  const others = order.filter((other) => other !== id)
  return [...others.slice(0, place), id, ...others.slice(place)]
}
