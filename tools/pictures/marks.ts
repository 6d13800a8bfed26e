/*
 * Draws the small marks of lists and forms: ticks, circles, boxes, carets and a drag handle. Most
 * dimensions are fractions of `size`, so a mark keeps its proportions when it is scaled. The
 * selected and unselected versions have matching outer edges, which keeps a mark from seeming to
 * jump when it changes.
 */
import * as c from './palette'
import { icon, type Picture } from './picture'
import { circle, line, rect, ring } from './shapes'
import { centred } from './symbols'

/** Tick. Like all symbols in this file, it is shared by lists and forms. */
const tick = (size: number, colour = c.white) =>
  line(
    `M${size * 0.29} ${size * 0.52}L${size * 0.44} ${size * 0.66}L${size * 0.72} ${size * 0.36}`,
    colour,
    size * 0.1,
  )

export const chosen = (size = 20): Picture =>
  icon(size, size, circle(size / 2, size / 2, size * 0.47, c.green), tick(size))

/**
 * At size 20 the radius is 8.6 and the stroke 1.5, so the outer edge is at 9.35, close to the 9.4
 * of `chosen`.
 */
export const notChosen = (size = 20): Picture =>
  icon(size, size, ring(size / 2, size / 2, size * 0.43, '#C3CCC8', size * 0.075))

export const boxTicked = (size = 18): Picture =>
  icon(size, size, rect(0.5, 0.5, size - 1, size - 1, c.green, size * 0.28), tick(size))

/**
 * The stroke straddles the edge of the rectangle: 1.2 - 0.7 = 0.5, which is the inset of
 * `boxTicked`. Inset and stroke are fixed and don't grow with `size`, so change them together.
 */
export const boxEmpty = (size = 18): Picture =>
  icon(
    size,
    size,
    rect(
      1.2,
      1.2,
      size - 2.4,
      size - 2.4,
      c.white,
      size * 0.26,
      'stroke="#BCC6C2" stroke-width="1.4"',
    ),
  )

/**
 * Passes green, because the default white of `tick` is meant for a filled ground.
 */
export const bareTick = (size = 20): Picture => icon(size, size, tick(size, c.green))

/**
 * The two paths mirror each other in a width of 13: the tips are at x = 3 and x = 10.
 */
const caretPaths = {
  left: 'M9.6 2.4L3 9L9.6 15.6',
  right: 'M3.4 2.4L10 9L3.4 15.6',
}

/** Arrowhead with a size of 13 × 18, as headers and rows expect it. */
export const caret = (side: keyof typeof caretPaths, colour: string, weight = 2): Picture =>
  icon(13, 18, line(caretPaths[side], colour, weight))

/**
 * Unlike `caret`, this takes its shape from the symbol set, and its box is square and can have
 * other sizes.
 */
export const smallCaret = (side: 'up' | 'down', colour: string, size = 12): Picture =>
  icon(
    size,
    size,
    centred(`caret-${side}`, size / 2, size / 2, size, { line: colour, weight: 'bold' }),
  )

/** Drag handle: six dots. */
export const handle = (size = 20): Picture =>
  icon(
    size,
    size,
    centred('dots-six-vertical', size / 2, size / 2, size * 1.1, {
      line: '#AEB8B4',
      weight: 'bold',
    }),
  )
