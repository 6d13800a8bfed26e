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

/** Launcher icon and splash screen; named by `app.json`, not by any screen. */
export const launcher: PictureTable = {
  // Phones round the corners themselves.
  icon: square(ground(), shine, mark(8.35)),
  // Android crops its two layers to the middle two thirds, in a shape of its choice.
  ground: square(ground(), shine),
  mark: square(mark(5.2)),
  splash: square(ground(272), mark(8.5)),
}
