/*
 * Composes the recommendation card as a stack of SVG layers, painted back to front: gradient, pale
 * circles, heading, house, white card, symbols, last line. Whether `words` is given decides the
 * heading and the last line together. With words there is a small brand tile plus title and hint;
 * without them, a larger mark and a drawn search field. The result of `icon` is spread and its
 * `scales` replaced by one density, which also makes the registry load the picture without
 * `sharp`.
 */
import * as c from '../palette'
import { blur, down, slant } from '../paint'
import { icon, type Picture } from '../picture'
import { at, circle, ellipse, rect, text } from '../shapes'
import { centred } from '../symbols'
import { brandMark, homestead } from './house'
import { paper } from './spot'

const width = 1089
const height = 1283
/**
 * Centre line for the layout, 544.5. The four symbols stand 150 apart around it, at 319.5, 469.5,
 * 619.5 and 769.5.
 */
const middle = width / 2

/**
 * Colours must be six-digit hex values, because the card appends `40` to each for a tone of about
 * 25 % opacity.
 */
const strengths = [
  ['lightbulb', c.orange],
  ['shield-check', c.green],
  ['thermometer-simple', c.blue],
  ['moon-stars', c.violet],
] as const

/**
 * Each string is drawn as a single centred line without wrapping, so a translation has to fit the
 * width of 1089.
 */
interface Words {
  title: string
  hint: string
  wayThere: string
}

/** Search field with the app's name in it. It is understood in any language. */
const searchFor =
  rect(middle - 210, 1126, 420, 62, '#EAF6F0', 31) +
  centred('magnifying-glass', middle - 160, 1157, 42, { line: '#24483B', weight: 'bold' }) +
  text(middle + 14, 1170, 'ZEMORA', { size: 36, colour: '#24483B', weight: 700, spacing: 4 })

/** Picture with which users recommend the app to friends. Rendered in a single size. */
export const shareCard = (words?: Words): Picture => ({
  ...icon(
    width,
    height,
    rect(0, 0, width, height, down('#E9FBF3', '#A9E5C9'), 48),
    circle(920, 150, 210, '#FFFFFF', 'opacity="0.35"'),
    circle(920, 150, 130, '#FFFFFF', 'opacity="0.45"'),
    ...(words
      ? [
          rect(72, 76, 108, 108, slant('#48E0A4', '#12A56E'), 30),
          at(126, 130, 0.92, brandMark(c.white, '#FFE08A')),
          text(206, 148, 'ZEMORA', { size: 52, colour: '#1C4F3D', weight: 700, anchor: 'start' }),
          text(middle, 306, words.title, { size: 66, colour: '#1C4F3D', weight: 700 }),
          text(middle, 374, words.hint, { size: 37, colour: '#4B7263' }),
        ]
      : [
          rect(middle - 76, 90, 152, 152, slant('#48E0A4', '#12A56E'), 42),
          at(middle, 166, 1.3, brandMark(c.white, '#FFE08A')),
          text(middle, 340, 'ZEMORA', { size: 76, colour: '#1C4F3D', weight: 700, spacing: 10 }),
        ]),
    ellipse(middle, 962, 500, 92, '#1B5A45', `opacity="0.12" ${blur(10)}`),
    at(middle, 930, 2.6, homestead('day')),
    paper(72, 1006, width - 144, 205, 40),
    ...strengths.map(([name, colour], i) =>
      centred(name, middle + (i - 1.5) * 150, 1064, 74, { line: colour, tone: `${colour}40` }),
    ),
    words
      ? text(middle, 1172, words.wayThere, { size: 36, colour: '#24483B', weight: 700 })
      : searchFor,
  ),
  scales: [1],
})
