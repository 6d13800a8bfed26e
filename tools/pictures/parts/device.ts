/*
 * Draws devices as strings of SVG elements, which callers place and scale inside a picture.
 * Heights are negative, as y grows downwards from the origin at the foot. Pieces are joined in
 * painting order, so a later one covers an earlier one, and shadows come first. Several functions
 * take a lamp or eye colour, so that one drawing can show different states. The guide pictures
 * repeat the positions of some lights as scaled coordinates, so moving a light here means moving
 * its `blinking` mark there as well.
 */
import * as c from '../palette'
import { down, slant } from '../paint'
import { circle, ellipse, line, path, rect } from '../shapes'
import { signal } from './house'

/**
 * Shadow below a product. Products are drawn from the front with their origin at the bottom centre,
 * like furniture.
 */
const shadow = (width: number) =>
  ellipse(0, 1, width / 2, width * 0.05, '#1F3B30', 'opacity="0.15"')
/**
 * This is only a reference to a gradient, so it can be shared as a constant. `definitions` in
 * `paint` has to process the finished drawing, or the reference would point to nothing. Several
 * bodies in one picture share a single definition.
 */
const shell = down('#FFFFFF', '#DCE5E2')
/**
 * Raw attributes for the last argument of a shape. In `rect` they follow the corner radius, while
 * in `circle` and `ellipse` they follow the fill directly.
 */
const edge = 'stroke="#C3CFCB" stroke-width="1"'

/** A phone; `screen` is drawn on 100 × 200 points. */
export const phone = (screen = '') =>
  rect(-57, -214, 114, 214, '#26312D', 18) +
  rect(-55, -212, 110, 210, '#3B4A45', 16) +
  `<svg x="-50" y="-207" width="100" height="200" viewBox="0 0 100 200">${rect(0, 0, 100, 200, '#F3F7F5', 12)}${screen}</svg>` +
  rect(-14, -204, 28, 6, '#26312D', 3)

/** A flat network box with a light. */
export const gatewayBox = (lamp = c.green) =>
  shadow(130) +
  rect(-62, -34, 124, 32, shell, 12, edge) +
  ellipse(0, -33, 50, 5, '#FFFFFF') +
  circle(-42, -17, 3.4, lamp) +
  circle(-30, -17, 3.4, '#C3CFCB') +
  rect(18, -19, 28, 4, '#C3CFCB', 2)

/** The round main gateway. */
export const gatewayPuck = (lamp = c.green) =>
  shadow(110) +
  path('M-52 -30Q-52 -4 -34 -3H34Q52 -4 52 -30Z', down('#EAF0EE', '#C9D5D1')) +
  ellipse(0, -32, 52, 17, '#FFFFFF', edge) +
  ellipse(0, -32, 34, 10, '#F1F6F4') +
  ellipse(0, -32, 12, 3.6, lamp)

/**
 * The body spans y = -104 to -2, just above the shadow centred at y = 1. The lamp colour fills
 * only the inner dot with a radius of 4.5; the pale disc around it has a radius of 10 and keeps
 * its colour.
 */
export const gatewayTower = (lamp = c.green) =>
  shadow(64) +
  rect(-28, -104, 56, 102, shell, 20, edge) +
  rect(-18, -92, 36, 4, '#D3DDD9', 2) +
  circle(0, -62, 10, '#F1F6F4', edge) +
  circle(0, -62, 4.5, lamp) +
  rect(-16, -22, 32, 3, '#D3DDD9', 1.5) +
  rect(-16, -15, 32, 3, '#D3DDD9', 1.5)

/**
 * Fixes the corner radius at 5, so that keys of different sizes look related. Callers set the gaps
 * through the positions: in `panelS`, keys with a width of 40 at -42 and 2 leave a gap of 4, and
 * in `panelX`, keys with a width of 30 at steps of 36 leave 6.
 */
const tile = (x: number, y: number, w: number, h: number, fill: string) => rect(x, y, w, h, fill, 5)

/** Square touch panel with scene keys. */
export const panelS = () =>
  rect(-54, -108, 108, 108, '#222C29', 14) +
  rect(-50, -104, 100, 100, slant('#394843', '#1F2926'), 11) +
  tile(-42, -96, 40, 40, c.green) +
  tile(2, -96, 40, 40, '#FFFFFF2E') +
  tile(-42, -52, 40, 40, '#FFFFFF2E') +
  tile(2, -52, 40, 40, '#F3B95F') +
  line('M-30 -70H-14M14 -70H30M-30 -26H-14M14 -26H30', '#FFFFFFCC', 3)

/** Wide wall screen. */
export const panelX = () =>
  rect(-84, -112, 168, 112, '#222C29', 13) +
  rect(-79, -107, 158, 102, slant('#2C6E64', '#1A3D4A'), 9) +
  circle(52, -84, 12, '#FFE08A') +
  path('M-79 -34Q-40 -66 0 -42T79 -46V-14Q79 -5 70 -5H-70Q-79 -5 -79 -14Z', '#FFFFFF22') +
  tile(-70, -98, 48, 40, '#FFFFFF30') +
  [-70, -34, 2, 38].map((x, i) => tile(x, -40, 30, 28, i === 1 ? c.green : '#FFFFFF3A')).join('') +
  line('M-62 -86H-38M-62 -74H-46', '#FFFFFF', 3.5)

/** Narrow panel with a colour screen over keys. */
export const panelD = () =>
  rect(-40, -116, 80, 116, '#F5F8F7', 12, edge) +
  rect(-33, -109, 66, 58, slant('#2C6E64', '#1A3D4A'), 7) +
  circle(0, -80, 15, '#FFFFFF2E') +
  line('M0 -89V-80L6 -75', '#FFFFFF', 3) +
  [-30, -6, 18].map((x, i) => rect(x - 2, -42, 18, 32, i ? '#E3EBE8' : '#BFEAD6', 5)).join('')

/** Pan-and-tilt camera. */
export const cameraHead = (eye = c.green) =>
  shadow(78) +
  path('M-32 -14H32L36 -2H-36Z', '#D5DFDB') +
  rect(-15, -26, 30, 14, '#C3CFCB', 4) +
  circle(0, -58, 38, shell, edge) +
  circle(0, -58, 24, '#25302C') +
  circle(0, -58, 15, slant('#5B8AA3', '#1B2C36')) +
  circle(-5, -64, 4.5, '#FFFFFFAA') +
  circle(0, -88, 2.6, eye)

/** Outdoor camera. */
export const cameraBullet = (eye = c.green) =>
  rect(30, -66, 12, 60, '#C3CFCB', 4) +
  path('M42 -40H56V-10H42Z', '#D5DFDB') +
  rect(-52, -80, 92, 40, shell, 18, edge) +
  path('M-56 -84Q0 -94 46 -82V-72H-56Z', '#E8EFEC') +
  circle(-34, -58, 16, '#25302C') +
  circle(-34, -58, 9.5, slant('#5B8AA3', '#1B2C36')) +
  circle(-37, -61, 3, '#FFFFFFAA') +
  circle(18, -58, 2.8, eye)

/** Battery camera with a flat front. */
export const cameraCube = (eye = c.green) =>
  shadow(66) +
  rect(-30, -90, 60, 80, shell, 20, edge) +
  rect(-22, -82, 44, 46, '#25302C', 14) +
  circle(0, -60, 14, slant('#5B8AA3', '#1B2C36')) +
  circle(-5, -65, 4, '#FFFFFFAA') +
  circle(0, -24, 3, eye) +
  rect(-22, -10, 44, 8, '#C3CFCB', 4)

/**
 * Has neither a shadow nor a colour parameter. Its guide lets the button blink instead of an eye:
 * the button is at y = -30, which at scale 1.16 from 172 gives 172 - 34.8, about 137.
 */
export const bellCamera = () =>
  rect(-24, -112, 48, 112, down('#33403B', '#1E2825'), 18) +
  circle(0, -84, 14, '#111715') +
  circle(0, -84, 8, slant('#5B8AA3', '#1B2C36')) +
  circle(0, -30, 14, '#FFFFFF', 'opacity="0.92"') +
  circle(0, -30, 10, down('#3ED89A', '#1EA66B'))

/** Door lock with handle and keypad. */
export const lockBody = (lamp = c.green) =>
  rect(-22, -128, 44, 128, down('#3B4944', '#222C29'), 14) +
  [0, 1, 2, 3]
    .map((row) => [-9, 0, 9].map((x) => circle(x, -112 + row * 9, 2, '#FFFFFFB0')).join(''))
    .join('') +
  circle(0, -62, 10, '#54655F') +
  circle(0, -62, 6, lamp) +
  rect(-8, -38, 64, 12, down('#E7EDEB', '#AEBBB6'), 6)

/**
 * The lid must follow the body. It is an ellipse with the same half width of 40, centred at y =
 * -23, and it covers the straight upper edge of the body at -22, which makes the puck look round.
 * The light shares the centre of the lid and is painted last.
 */
export const irPuck = () =>
  shadow(84) +
  path('M-40 -22Q-40 -3 -26 -3H26Q40 -3 40 -22Z', '#2A3531') +
  ellipse(0, -23, 40, 13, slant('#4B5B55', '#26312D')) +
  ellipse(0, -23, 7, 2.4, c.green)

/** Home router with two aerials. */
export const router = () =>
  shadow(120) +
  line('M-40 -26V-74M40 -26V-74', '#AEBBB6', 5) +
  rect(-58, -30, 116, 28, shell, 10, edge) +
  [-36, -24, -12].map((x) => circle(x, -16, 2.8, c.green)).join('') +
  `<g transform="translate(0 -36)">${signal(c.green, 4, 0.8)}</g>`

/**
 * The five grooves are 10 apart, from y = -62 to -22, and stay below the lid. The light sits in
 * the middle of the lid at y = -80, so it must be painted after it. The guide's mark at y = 67
 * follows from 166 - 80 × 1.24.
 */
export const speaker = () =>
  shadow(62) +
  rect(-28, -88, 56, 86, down('#46554F', '#28332F'), 24) +
  ellipse(0, -80, 20, 6, '#62746D') +
  [-62, -52, -42, -32, -22].map((y) => line(`M-18 ${y}H18`, '#FFFFFF1E', 2.5)).join('') +
  ellipse(0, -80, 8, 2.4, c.green)

/** A wireless bridge for lamps. */
export const bridgeBox = () =>
  shadow(96) +
  rect(-44, -84, 88, 82, shell, 18, edge) +
  circle(0, -44, 19, '#F1F6F4', 'stroke="#5FD6A3" stroke-width="4"') +
  circle(0, -44, 8, '#DDE7E3') +
  [-24, -8, 8].map((x) => circle(x + 8, -14, 2.6, c.green)).join('')

/**
 * `colour` is the lower end of the gradient, while the upper end stays cream, so even a strong
 * colour keeps a bright top. It must be a hex colour, because it becomes part of the gradient's
 * id. The neck and the base overlap the glass and each other slightly, which leaves no gaps.
 */
export const bulb = (colour = '#FFD36B') =>
  circle(0, -46, 26, down('#FFF8E2', colour)) +
  path('M-13 -25H13L10 -14H-10Z', '#FFF1CF') +
  rect(-10, -15, 20, 13, '#9AA8A2', 4)
