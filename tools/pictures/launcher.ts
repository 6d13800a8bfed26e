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

/** Launcher icon and splash screen. They are used by `app.json`, not by any screen. */
export const launcher: PictureTable = {
  // The corners are square, as phones round them themselves.
  icon: square(ground(), shine, mark(8.35)),
  // Background and foreground of the Android icon. Each phone crops them to a shape of its own,
  // within the middle two thirds.
  ground: square(ground(), shine),
  mark: square(mark(5.2)),
  splash: square(ground(272), mark(8.5)),
}
