import { slant } from './paint'
import * as c from './palette'
import { brandMark } from './parts/house'
import { icon, type Picture, type PictureTable } from './picture'
import { at, circle, rect } from './shapes'

const SIDE = 1024

const square = (...layers: string[]): Picture => ({
  ...icon(SIDE, SIDE, ...layers),
  scales: [1],
  isFullColour: true,
})

const ground = (radius = 0) => rect(0, 0, SIDE, SIDE, slant('#48E0A4', '#12A56E'), radius)
const shine = circle(835, 108, 404, '#FFFFFF', 'opacity="0.12"')
const mark = (scale: number) => at(SIDE / 2, SIDE / 2, scale, brandMark(c.white, '#FFE08A'))

/** What the phone shows of the app before it runs; `app.json` names them, and no screen. */
export const launcher: PictureTable = {
  // Phones round the corners themselves.
  icon: square(ground(), shine, mark(8.35)),
  // Android shows the middle two thirds of its two layers, in a shape of its choice.
  ground: square(ground(), shine),
  mark: square(mark(5.2)),
  splash: square(ground(272), mark(8.5)),
}
