/*
 * Touches, and `measureInWindow`, count from the window's corner on all platforms. A view that is rotated
 * to lie on its side in an upright window counts from its own: down the window is its right.
 */

interface Point {
  x: number
  y: number
}

/** A point or, with 0 for the window's width, a movement as the view sees it; the same where it isn't rotated. */
export function inFrame({ x, y }: Point, turnedIn: number | undefined): Point {
  'worklet'
  return turnedIn === undefined ? { x, y } : { x: y, y: turnedIn - x }
}

type Rect = [x: number, y: number, width: number, height: number]

export function rectInFrame([x, y, width, height]: Rect, turnedIn: number | undefined) {
  if (turnedIn === undefined) return { x, y, width, height }
  return { ...inFrame({ x: x + width, y }, turnedIn), width: height, height: width }
}
