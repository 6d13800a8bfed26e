/*
 * Coordinates in a rotated view. Touches and `measureInWindow` report positions relative to the
 * window's top left corner, on all platforms. A landscape view that is rotated by 90° in an upright
 * window needs positions relative to its own corner: its x-axis runs down the window.
 */

interface Point {
  x: number
  y: number
}

/**
 * Converts a point in the window to the view's coordinates; unchanged if the view isn't rotated.
 * For the distance of a movement, pass 0 as `turnedIn`, so that no offset is added.
 */
export function inFrame({ x, y }: Point, turnedIn: number | undefined): Point {
  'worklet'
  return turnedIn === undefined ? { x, y } : { x: y, y: turnedIn - x }
}

type Rect = [x: number, y: number, width: number, height: number]

export function rectInFrame([x, y, width, height]: Rect, turnedIn: number | undefined) {
  if (turnedIn === undefined) return { x, y, width, height }
  return { ...inFrame({ x: x + width, y }, turnedIn), width: height, height: width }
}
