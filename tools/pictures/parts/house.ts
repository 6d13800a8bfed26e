/*
 * Draws the house, its garden and two marks as SVG strings. The chosen light swaps the colours of
 * walls, roof, glass and leaves, while the geometry stays the same. `homestead` places the scaled
 * trees behind the house and the bushes before it, and by night lays two glows over everything.
 */
import * as c from '../palette'
import { down, glow } from '../paint'
import { at, circle, ellipse, line, path, rect } from '../shapes'
import { tree, bush } from './fixtures'
import { type Light } from './room'

const glass = (light: Light) =>
  light === 'night' ? down('#FFEFC2', '#FFD27A') : down('#C9EEF8', '#8FD0E6')

/**
 * The given box is the glass, and the white frame reaches 3 beyond it on each side. By day a
 * slanted glint crosses the pane, from the left fifth at the bottom to between 60 and 80 percent
 * at the top.
 */
const opening = (x: number, y: number, width: number, height: number, light: Light) =>
  rect(x - 3, y - 3, width + 6, height + 6, '#FFFFFF', 3) +
  rect(x, y, width, height, glass(light), 1.5) +
  rect(x + width / 2 - 1, y, 2, height, '#FFFFFF') +
  (light === 'day'
    ? path(
        `M${x} ${y + height}L${x + width * 0.6} ${y}H${x + width * 0.8}L${x + width * 0.2} ${y + height}Z`,
        '#FFFFFF55',
      )
    : '')

/** The house from the street, 260 × 190, with its origin at the bottom centre. */
export const familyHouse = (light: Light) => {
  // These three fills are shared by several shapes. The gable reuses `wall` and must follow the
  // roof, which would otherwise cover it.
  const wall = light === 'day' ? down('#FFFFFF', '#E7EFEB') : down('#A9B2DC', '#8791C4')
  const side = light === 'day' ? down('#DDF3E8', '#BFE3D1') : down('#7681BC', '#646FAB')
  const roof = light === 'day' ? down('#3BBF88', '#219A69') : down('#2B6E77', '#1F4F66')
  return (
    ellipse(0, 2, 160, 9, '#1F3B30', 'opacity="0.14"') +
    rect(-4, -86, 126, 86, side) +
    path('M-12 -84H130L122 -98H-4Z', roof) +
    rect(-22, -174, 15, 44, light === 'day' ? '#E7D5BF' : '#7078AE', 2) +
    rect(-112, -118, 116, 118, wall) +
    path(
      'M-126 -112L-54 -184Q-50 -188 -46 -184L18 -112Q21 -106 14 -106H-120Q-129 -106 -126 -112Z',
      roof,
    ) +
    path('M-100 -106L-54 -152L-6 -106Z', wall) +
    circle(-54, -126, 10, '#FFFFFF') +
    circle(-54, -126, 7.5, glass(light)) +
    opening(-98, -92, 34, 30, light) +
    opening(-44, -92, 34, 30, light) +
    opening(24, -68, 82, 44, light) +
    rect(50, -68, 2, 44, '#FFFFFF') +
    rect(78, -68, 2, 44, '#FFFFFF') +
    rect(-70, -50, 32, 50, light === 'day' ? down('#D9AE82', '#BE8F63') : '#6B5A78', 3) +
    rect(-45, -28, 3, 8, c.white, 1.5) +
    rect(-84, -56, 60, 5, roof, 2) +
    rect(-78, 0, 48, 4, '#D5DFDA', 1) +
    opening(-100, -42, 18, 22, light) +
    opening(-26, -42, 18, 22, light)
  )
}

/** The house with its garden. */
export const homestead = (light: Light) => {
  // The darker tone serves both as the second colour of the trees and as the colour of the bushes.
  const [leaf, dark] = light === 'day' ? ['#58C792', '#36A877'] : ['#3E7F8C', '#2E6479']
  return (
    at(-148, 0, 1.05, tree(leaf, dark)) +
    at(158, 0, 0.85, tree(leaf, dark)) +
    familyHouse(light) +
    at(-118, 2, 0.8, bush(dark)) +
    at(126, 2, 0.9, bush(dark)) +
    (light === 'night'
      ? circle(66, -46, 74, glow('#FFE09C80', '#FFD27A00')) +
        circle(-54, -70, 60, glow('#FFE09C60', '#FFD27A00'))
      : '')
  )
}

/** Radio waves rising from the origin. */
export const signal = (colour = c.green, width = 5, reach = 1) =>
  [18, 34, 50]
    .map((r, i) => {
      // 0.707 is about the cosine of 45°, so each arc is the upper quarter of a circle around the
      // origin. With reach 1 the radius 18 gives ends near -12.7 and 12.7, at y -12.7.
      const d = r * reach * 0.707
      return line(
        `M${-d} ${-d}A${r * reach} ${r * reach} 0 0 1 ${d} ${-d}`,
        colour,
        width,
        `opacity="${1 - i * 0.28}"`,
      )
    })
    .join('')

/** The app's logo, a roof that holds a light: 100 × 100, centred on the origin. */
export const brandMark = (colour: string, light: string) =>
  line('M-34 -2L-6 -29Q0 -35 6 -29L34 -2', colour, 11) +
  line('M-25 4V24Q-25 33 -16 33H16Q25 33 25 24V4', colour, 11) +
  circle(0, 8, 9.5, light)
