import { down, glow } from '../paint'
import { scene, type Picture } from '../picture'
import { circle, group, path, rect } from '../shapes'

const size = 175
const middle = size / 2

const wedge = (from: number, to: number) => {
  const point = (degrees: number) => {
    const angle = (degrees * Math.PI) / 180
    return `${middle + 130 * Math.cos(angle)} ${middle + 130 * Math.sin(angle)}`
  }
  return `M${middle} ${middle}L${point(from)}L${point(to)}Z`
}

const round = (...layers: string[]) =>
  `<clipPath id="disc"><circle cx="${middle}" cy="${middle}" r="${middle}"/></clipPath>${group('clip-path="url(#disc)"', ...layers)}`

/**
 * Colour wheel at full brightness: the hue runs clockwise from red at the right, the saturation
 * grows from white in the centre (distance / radius).
 */
export const colourWheel: Picture = scene(
  size,
  size,
  round(
    ...Array.from({ length: 180 }, (_, i) =>
      path(wedge(i * 2 - 0.6, i * 2 + 2.6), `hsl(${i * 2 + 1}, 100%, 50%)`),
    ),
    circle(middle, middle, middle, glow('#FFFFFFFF', '#FFFFFF00')),
  ),
)

/** Warm light at the top (value 0), cool light at the bottom (value 255). */
export const temperatureWheel: Picture = scene(
  size,
  size,
  round(
    rect(0, 0, size, middle, down('#FFB454', '#FFFFFF')),
    rect(0, middle - 0.5, size, middle + 0.5, down('#FFFFFF', '#B9DCFF')),
  ),
)
