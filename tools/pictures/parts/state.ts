/*
 * Draws a sensor's state as one square scene. The look selects colour, tone and badge from a
 * table, and all positions and radii are fractions of `size`, so the drawing keeps its proportions
 * at any size. Layers run from the faint halo through shadow and white disc to the symbol, with
 * the badge last so that it covers the disc's edge.
 */
import * as c from '../palette'
import { blur, down } from '../paint'
import { scene, type Picture } from '../picture'
import { circle, line } from '../shapes'
import { centred } from '../symbols'

export type Look = 'normal' | 'alarm' | 'warning' | 'offline'

/**
 * `Record<Look, …>` makes the compiler demand a row here for a newly added look. A badge passed to
 * `stateFace` replaces only the badge, not the colours.
 */
const looks: Record<Look, { colour: string; tone: string; badge: string }> = {
  normal: { colour: c.green, tone: '#BDEBD6', badge: 'check' },
  alarm: { colour: '#FF5454', tone: '#FFD3D0', badge: 'exclamation-mark' },
  warning: { colour: '#5FAF8E', tone: '#DDEFE7', badge: 'shield-slash' },
  offline: { colour: '#A3ADA9', tone: '#E3E8E6', badge: 'link-break' },
}

/**
 * Large picture of a sensor's panel: halo, device, and a badge that shows the state without relying
 * on colour.
 */
export function stateFace(
  symbol: string,
  look: Look,
  size = 200,
  badge = looks[look].badge,
): Picture {
  const { colour, tone } = looks[look]
  const middle = size / 2
  const rays =
    look === 'alarm'
      ? [-1, 1]
          .map((side) => {
            // With size 200, the arcs stand at x 14 and 186 and run from y 68 to 132. Their
            // control points lie 10 further out, at 4 and 196, so both bulge away from the device.
            const x = middle + side * size * 0.43
            return line(
              `M${x} ${middle - size * 0.16}Q${x + side * size * 0.05} ${middle} ${x} ${middle + size * 0.16}`,
              colour,
              size * 0.018,
            )
          })
          .join('')
      : ''
  return scene(
    size,
    size,
    circle(middle, middle, size * 0.46, colour, `opacity="${look === 'alarm' ? 0.12 : 0.08}"`),
    circle(middle, middle, size * 0.38, colour, 'opacity="0.12"'),
    circle(
      middle,
      middle + size * 0.025,
      size * 0.3,
      colour,
      `opacity="0.25" ${blur(size * 0.03)}`,
    ),
    circle(middle, middle, size * 0.3, down('#FFFFFF', '#F3F8F6')),
    centred(symbol, middle, middle, size * 0.38, { line: colour, tone }),
    rays,
    circle(middle + size * 0.23, middle + size * 0.22, size * 0.092, c.white),
    circle(middle + size * 0.23, middle + size * 0.22, size * 0.076, colour),
    centred(badge, middle + size * 0.23, middle + size * 0.22, size * 0.1, {
      line: c.white,
      weight: 'bold',
    }),
  )
}
