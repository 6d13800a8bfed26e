export type Point = readonly [x: number, y: number]

/**
 * Slope at a point, from those of the straight segments before and after it: their harmonic mean,
 * or 0 where the line turns up or down.
 */
function slopeBetween(before: number, after: number): number {
  if (before * after <= 0) return 0
  return (2 * before * after) / (before + after)
}

/**
 * SVG path of a smooth line through points from left to right that never overshoots them (monotone
 * cubic interpolation).
 */
export function smoothLine(points: readonly Point[]): string {
  const [first] = points
  if (!first) return ''
  const pieces = points.slice(1).map(([x, y], index) => {
    const [fromX, fromY] = points[index]!
    return (y - fromY) / (x - fromX)
  })
  const slopes = points.map((_, index) => {
    const [before, after] = [pieces[index - 1], pieces[index]]
    return before === undefined || after === undefined
      ? (before ?? after ?? 0)
      : slopeBetween(before, after)
  })
  const curves = points.slice(1).map(([x, y], index) => {
    const [fromX, fromY] = points[index]!
    const third = (x - fromX) / 3
    const leaving = [fromX + third, fromY + third * slopes[index]!]
    const arriving = [x - third, y - third * slopes[index + 1]!]
    return `C${[...leaving, ...arriving, x, y].join(' ')}`
  })
  return `M${first.join(' ')}${curves.join('')}`
}
