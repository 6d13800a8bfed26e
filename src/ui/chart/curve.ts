export type Point = readonly [x: number, y: number]

/**
 * Slope of the curve at a point: the harmonic mean of the slopes of the two straight segments that
 * meet there, or 0 where the line changes between rising and falling.
 */
function slopeBetween(before: number, after: number): number {
  if (before * after <= 0) return 0
  return (2 * before * after) / (before + after)
}

/**
 * SVG path of a smooth line through points that are sorted from left to right. The line never
 * overshoots the points (monotone cubic interpolation).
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
