/*
 * Draws three banners for a demo house on one shared stage. `stage` paints the background, the
 * house and the clouds, then the layers it is given, so these lie on top. `invitation` adds a
 * title, text lines and a button; the banner without text passes rows of symbols to `stage`
 * directly. The foreground keeps to the left, as the house stands around x = 244.
 */
import * as c from '../palette'
import { down, slant } from '../paint'
import { scene, type PictureTable } from '../picture'
import { at, circle, rect, text } from '../shapes'
import { centred } from '../symbols'
import { homestead } from '../parts/house'
import { clouds } from '../parts/room'

/**
 * Used for both the scene and its background, so that the two stay equal in size.
 */
const width = 345
const height = 180

const stage = (...layers: string[]) =>
  scene(
    width,
    height,
    rect(0, 0, width, height, slant('#CFF3F0', '#B5EBCF'), 14),
    circle(318, 22, 52, '#FFFFFF', 'opacity="0.35"'),
    at(244, 160, 0.56, homestead('day')),
    clouds(186, 44, 0.9),
    ...layers,
  )

/**
 * Text lines are 20 apart, so two lines have their baselines at 76 and 96. A third at 116 still
 * clears the button, which begins at 124, but a fourth at 136 would run into it. The button has a
 * fixed width of 96, and its label is placed at 20 + 96 / 2 = 68; long labels don't widen it.
 */
const invitation = (title: string, lines: readonly string[], button: string) =>
  stage(
    text(20, 50, title, { size: 23, colour: '#1C4F3D', weight: 700, anchor: 'start' }),
    ...lines.map((row, i) =>
      text(20, 76 + i * 20, row, { size: 14, colour: '#4C7A68', anchor: 'start' }),
    ),
    rect(20, 124, 96, 32, down('#3BD394', '#1FB273'), 16),
    text(68, 145, button, { size: 15, colour: c.white, weight: 700 }),
  )

/** Banners of the demo house: in Chinese, without text, and in English. */
export const testHouses: PictureTable = {
  common_test_house_01: invitation('体验之家', ['不用设备，', '也能玩转智能家'], '立即体验'),
  common_test_house_02: stage(
    ...['lightbulb', 'own:curtain', 'own:airConditioner'].flatMap((name, i) => [
      rect(20, 22 + i * 48, 40, 40, c.white, 12),
      centred(name, 40, 42 + i * 48, 26, { line: c.green, tone: '#BDEBD6' }),
    ]),
  ),
  common_test_house_03: invitation(
    'Demo house',
    ['Try a smart home,', 'no devices needed'],
    'Try it now',
  ),
}
