/*
 * Draws fixtures for rooms and the garden as strings of SVG elements that a caller can place in a
 * scene. Parts are joined from back to front, so their order decides what covers what. Heights are
 * negative, as y grows downwards from the floor at 0. Repeated parts such as doors, pickets and
 * steps are computed from an index, and colour parameters change only some of the parts. Those
 * used in gradients must be hex colours, as they become part of an id.
 */
import * as c from '../palette'
import { down } from '../paint'
import { circle, ellipse, line, path, rect } from '../shapes'

/**
 * Shadow below a fixture. Fixtures of kitchens, bathrooms, sport and the garden have their origin
 * at the bottom centre, like furniture.
 */
const shadow = (width: number) => ellipse(0, 1, width / 2, 4, '#1F2E40', 'opacity="0.16"')

/**
 * The four doors are 39 wide at steps of 41, which leaves gaps of 2 and fills x = -81 to 81. The
 * top of the worktop is at y = -49, and the things on it end exactly there: the pot at -59 + 10
 * and the tall jar at -62 + 13. If the worktop moves, they have to move too.
 */
export const kitchen = () =>
  shadow(170) +
  rect(-84, -44, 168, 42, down('#FFFFFF', '#E4E9E7'), 3) +
  [0, 1, 2, 3]
    .map(
      (i) =>
        rect(-81 + i * 41, -38, 39, 33, '#F4F8F6', 2) +
        rect(-66 + i * 41, -35, 10, 2, '#9AA8A2', 1),
    )
    .join('') +
  rect(-87, -49, 174, 7, down('#C9A27B', '#AD845C'), 2) +
  rect(-84, -108, 58, 30, down('#5DBF95', '#4AAA82'), 3) +
  rect(26, -108, 58, 30, down('#5DBF95', '#4AAA82'), 3) +
  line('M-55 -106V-80M55 -106V-80', '#FFFFFF55', 1.5) +
  path('M-16 -92H16L22 -78H-22Z', '#C7D1D0') +
  rect(-9, -108, 18, 17, '#DCE4E2') +
  rect(-15, -59, 20, 10, '#EC8B7D', 3) +
  rect(-17, -61, 24, 3, '#D8705F', 1.5) +
  line('M52 -49V-62q0 -7 7 -7t7 6', '#9AA8A2', 3) +
  rect(-62, -62, 8, 13, '#F3B95F', 2) +
  rect(-51, -59, 7, 10, '#6FA8DC', 2)

export const fridge = () =>
  shadow(46) +
  rect(-22, -104, 44, 103, down('#F4F7F7', '#CBD5D6'), 5) +
  line('M-20 -66H20', '#B3BFC1', 1.5) +
  line('M-15 -88V-74M-15 -58V-36', '#8E9B9E', 2.5)

/**
 * The bubbles come last, so that they lie over the rim. Remainders of the index vary them without
 * chance: the radii are 6, 5, 4, 6, 5, and every second bubble is 3 higher. The drawing is
 * therefore the same on each run.
 */
export const bathtub = () =>
  shadow(100) +
  line('M40 -34V-54q0 -7 -8 -7h-4', '#9AA8A2', 3.5) +
  path('M-50 -32H50Q50 -4 28 -4H-28Q-50 -4 -50 -32Z', down('#FFFFFF', '#D5E1E4')) +
  rect(-54, -36, 108, 7, '#FFFFFF', 3.5) +
  [-30, -20, -9, 3, 14].map((x, i) => circle(x, -38 - (i % 2) * 3, 6 - (i % 3), '#E3F4FA')).join('')

export const basin = () =>
  shadow(62) +
  rect(-30, -34, 60, 32, down('#D9AE82', '#BF9268'), 4) +
  line('M0 -32V-4', '#A97C55', 1.5) +
  path('M-24 -46H24Q22 -34 12 -34H-12Q-22 -34 -24 -46Z', down('#FFFFFF', '#DCE6E8')) +
  line('M0 -46V-54q0 -5 7 -5', '#9AA8A2', 3) +
  circle(0, -88, 20, '#FFFFFF') +
  circle(0, -88, 17, down('#E2F5F9', '#B9DFE8'))

export const toilet = () =>
  shadow(34) +
  rect(-14, -46, 28, 20, down('#FFFFFF', '#DCE6E8'), 4) +
  path('M-17 -27H17Q17 -11 8 -9L9 -1H-9L-8 -9Q-17 -11 -17 -27Z', down('#FFFFFF', '#D2DDDF')) +
  rect(-18, -29, 36, 4, '#EEF4F5', 2)

export const washer = () =>
  shadow(46) +
  rect(-22, -50, 44, 49, down('#FFFFFF', '#DCE4E6'), 5) +
  circle(0, -21, 14, '#B8C7CB') +
  circle(0, -21, 10.5, down('#8EC9DF', '#4E8FAE')) +
  circle(14, -43, 2.5, c.green) +
  rect(-17, -45, 14, 4, '#C5D0D3', 2)

/**
 * The console and its display turn around the same point (43, -67), the middle of the console.
 * With separate centres the display would slip out of its frame.
 */
export const treadmill = () =>
  shadow(96) +
  rect(-46, -10, 88, 8, '#37444D', 4) +
  rect(-42, -12, 76, 4, '#5D6C76', 2) +
  line('M34 -10L44 -62', '#8797A0', 5) +
  line('M44 -50H22', '#8797A0', 4) +
  rect(32, -74, 22, 14, '#37444D', 3, 'transform="rotate(-12 43 -67)"') +
  rect(35, -71, 14, 7, '#62D6A4', 2, 'transform="rotate(-12 43 -67)"')

/**
 * Each dumbbell is two pairs of plates' worth of width around x: one plate on either side, joined
 * by a bar. The balls have their centres one radius above the floor, at -8 and -7, so they touch y
 * = 0.
 */
export const weights = () =>
  shadow(60) +
  rect(-30, -26, 60, 4, '#8797A0', 2) +
  line('M-26 0V-24M26 0V-24', '#8797A0', 3) +
  [-18, 0, 18]
    .map(
      (x) =>
        rect(x - 6, -34, 4, 11, '#37444D', 2) +
        rect(x + 3, -34, 4, 11, '#37444D', 2) +
        rect(x - 3, -30, 7, 3, '#37444D'),
    )
    .join('') +
  circle(-13, -8, 8, '#26C480') +
  circle(10, -7, 7, '#F3B95F')

export const ball = (colour = '#8E7BEA') =>
  shadow(34) +
  circle(0, -17, 17, down('#C3B8F7', colour)) +
  line('M-13 -26Q0 -18 13 -26', '#FFFFFF55', 1.5)

/**
 * `leaf` and `dark` each appear twice, in the gradient of the crown and in one of the side
 * circles, so the two shades should be chosen as a pair.
 */
export const tree = (leaf = '#58BE8C', dark = '#3B9C6E') =>
  ellipse(0, 1, 22, 4, '#1F2E40', 'opacity="0.16"') +
  rect(-3, -34, 6, 34, c.darkWood, 2) +
  circle(0, -58, 25, down(leaf, dark)) +
  circle(-16, -44, 15, dark) +
  circle(16, -46, 16, leaf) +
  circle(-5, -66, 12, '#FFFFFF22')

/**
 * `colour` applies to the outer circles and the strip at the bottom; the middle circle keeps its
 * lighter green.
 */
export const bush = (colour = '#4FB584') =>
  circle(-14, -8, 11, colour) +
  circle(0, -13, 14, '#6ACB9C') +
  circle(15, -8, 11, colour) +
  rect(-25, -9, 51, 9, colour, 4)

/**
 * Only whole pickets are drawn: a width of 300 gives 300 / 14, rounded down to 21. Below 14 there
 * are none, just the rails, which span the full width and are painted over the pickets.
 */
export const fence = (width = 300) =>
  Array.from({ length: Math.floor(width / 14) }, (_, i) => {
    // The first picket of a 300 wide fence starts at -148. Each is 9 wide in a step of 14, which
    // leaves gaps of 5.
    const x = -width / 2 + i * 14 + 2
    return path(`M${x} 0V-28L${x + 4.5} -33L${x + 9} -28V0Z`, '#FFFFFFE0')
  }).join('') +
  rect(-width / 2, -22, width, 4, '#E9F0ED') +
  rect(-width / 2, -10, width, 4, '#E9F0ED')

/**
 * The white panel repeats the inner scallops of the canopy between x = -26 and 26. Both paths must
 * keep the same points there, or the lower edges would no longer meet.
 */
export const parasol = () =>
  ellipse(0, 1, 30, 4, '#1F2E40', 'opacity="0.16"') +
  line('M0 0V-88', c.darkWood, 3.5) +
  path(
    'M-52 -70Q-40 -100 0 -102Q40 -100 52 -70Q39 -76 26 -70Q13 -76 0 -70Q-13 -76 -26 -70Q-39 -76 -52 -70Z',
    down('#FFD98B', '#F3B95F'),
  ) +
  path('M-26 -70Q-18 -98 0 -102Q18 -98 26 -70Q13 -76 0 -70Q-13 -76 -26 -70Z', '#FFFFFFB0')

export const lounger = (colour = '#8ED7B6') =>
  ellipse(0, 1, 46, 4, '#1F2E40', 'opacity="0.16"') +
  line('M-36 0V-12M26 0V-12', c.darkWood, 3.5) +
  line('M-42 -14H18L40 -38', c.wood, 5) +
  line('M-40 -19H16L36 -40', colour, 7)

/**
 * The handrail climbs 84 over 136, nearly the 13 over 21 of the steps, so the posts with their
 * equal length of 34 end close to it. If the size of a step changes, the rail has to be adapted by
 * hand.
 */
export const stairs = () =>
  Array.from({ length: 7 }, (_, i) => {
    const x = -74 + i * 21
    const y = -(i + 1) * 13
    // The width shrinks by as much as x grows, so each block ends at x = 74: the first is 148 wide
    // from -74, the last 22 wide from 52. A height of 13.5 for a rise of 13 makes the blocks
    // overlap by 0.5 and hides the seams.
    return (
      rect(x, y, 148 - i * 21, 13.5, i % 2 ? '#E9D9C4' : '#F3E7D6') +
      rect(x - 3, y - 1, 26, 4, c.darkWood, 1.5)
    )
  }).join('') +
  line('M-66 -48L70 -132', c.darkWood, 4) +
  Array.from({ length: 7 }, (_, i) =>
    line(`M${-64 + i * 21} ${-14 - i * 13}v-34`, '#FFFFFF', 2.5),
  ).join('')

/**
 * `colour` sets the upper end of the gradient only; the lower end stays dark green, so a very
 * different colour blends into green towards the floor.
 */
export const frontDoor = (colour = '#4CA07C') =>
  rect(-31, -108, 62, 108, '#F8F4EC', 3) +
  rect(-26, -103, 52, 103, down(colour, '#3A8566'), 2) +
  rect(-18, -94, 36, 34, '#FFFFFF22', 2) +
  rect(-18, -50, 36, 40, '#FFFFFF22', 2) +
  rect(14, -58, 6, 18, '#2B3640', 3) +
  circle(17, -53, 1.6, '#62F0AE')
