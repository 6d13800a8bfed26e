/** Functions for the few SVG elements that the drawings consist of. */
export const rect = (
  x: number,
  y: number,
  width: number,
  height: number,
  fill: string,
  radius = 0,
  more = '',
) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}" ${more}/>`

/**
 * As in the other shapes, `more` is inserted verbatim into the tag, so it has to be complete
 * attributes such as `opacity="0.35"`.
 */
export const circle = (x: number, y: number, radius: number, fill: string, more = '') =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}" ${more}/>`

export const ellipse = (x: number, y: number, rx: number, ry: number, fill: string, more = '') =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}" ${more}/>`

export const path = (d: string, fill: string, more = '') =>
  `<path d="${d}" fill="${fill}" ${more}/>`

/** A line with round ends. */
export const line = (d: string, colour: string, width: number, more = '') =>
  `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`

/**
 * The stroke is centred on the radius, so the ring reaches `radius + width / 2` outwards.
 */
export const ring = (
  x: number,
  y: number,
  radius: number,
  colour: string,
  width: number,
  more = '',
) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="none" stroke="${colour}" stroke-width="${width}" ${more}/>`

export const group = (more: string, ...layers: string[]) => `<g ${more}>${layers.join('')}</g>`

/**
 * Scaling applies before the shift, so the layers' own origin lands on x, y. With `at(126, 130,
 * 0.92, …)`, the inner point (10, 0) ends up at (135.2, 130). Stroke widths are scaled as well.
 */
export const at = (x: number, y: number, scale: number, ...layers: string[]) =>
  group(`transform="translate(${x} ${y}) scale(${scale})"`, ...layers)

/**
 * Opacity on the group fades the layers as one image, so overlapping layers don't show through
 * each other.
 */
export const faded = (opacity: number, ...layers: string[]) =>
  group(`opacity="${opacity}"`, ...layers)

interface TextStyle {
  size: number
  colour: string
  weight?: 400 | 700
  anchor?: 'start' | 'middle' | 'end'
  spacing?: number
}

/**
 * `render.ts` tests for this very name before it draws text, so drawing and check stay in step.
 */
export const textFont = 'Noto Sans CJK SC'

/**
 * `y` is the baseline, not the top, and `x` is the middle unless `anchor` says otherwise. Pass
 * plain words: `&` is escaped here, so an already escaped `&amp;` would appear literally.
 */
export const text = (x: number, y: number, words: string, style: TextStyle) =>
  `<text x="${x}" y="${y}" font-family="${textFont}" font-size="${style.size}" font-weight="${style.weight ?? 400}" fill="${style.colour}" text-anchor="${style.anchor ?? 'middle'}" letter-spacing="${style.spacing ?? 0}">${words.replace(/&/g, '&amp;')}</text>`
