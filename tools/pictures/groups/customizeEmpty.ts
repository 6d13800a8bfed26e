/*
 * Composes small illustrations from a soft backdrop, cards, symbols and furniture. Four of them
 * share one size and backdrop through empty(); the two with houses call scene() themselves because
 * they are larger. Layers are painted from back to front, so their order decides what covers what.
 */
import * as c from '../palette'
import { down } from '../paint'
import { scene, type PictureTable } from '../picture'
import { at, circle, faded, line, rect } from '../shapes'
import { centred } from '../symbols'
import { gatewayPuck } from '../parts/device'
import { homestead, familyHouse, signal } from '../parts/house'
import { backdrop, paper } from '../parts/spot'
import { plant, sofa } from '../parts/furniture'

/**
 * Positions in the four pictures of this size are fixed numbers around the middle, x 100. The
 * slots of common_no_scene, 34 to 78 and 122 to 166, mirror each other only at this width.
 */
const width = 200
const height = 150

/**
 * The backdrop comes first, as it would cover the other layers otherwise.
 */
const empty = (...layers: string[]) => scene(width, height, backdrop(width, height), ...layers)

/**
 * Dashed outline of a free place, with a half-clear white filling. The stroke of 2 is centred on
 * the edge, so it reaches one point beyond the given size.
 */
const slot = (x: number, y: number, w: number, h: number) =>
  rect(x, y, w, h, '#FFFFFF90', 10, 'stroke="#A5DCC3" stroke-width="2" stroke-dasharray="6 5"')

/**
 * Some layers hide parts of earlier ones. In common_no_linkage the curves start at 62 74 and end
 * at 114 46 and 114 102, all inside cards that are drawn afterwards, so the lines seem to come out
 * from behind them. In common_no_scene the card, 72 to 128, covers the inner 6 points of both
 * slots.
 */
export const emptyPictures: PictureTable = {
  common_no_scene: empty(
    slot(34, 52, 44, 54),
    slot(122, 52, 44, 54),
    paper(72, 34, 56, 76),
    centred('sparkle', 100, 64, 38, { line: c.green, tone: '#BDEBD6' }),
    rect(86, 92, 28, 5, '#CFE7DD', 2.5),
  ),
  common_no_timeTask: empty(
    circle(100, 72, 40, '#FFFFFF'),
    circle(100, 72, 40, 'none', 'stroke="#7FD6AF" stroke-width="6"'),
    line('M100 48V72L116 82', c.ink, 6),
    circle(100, 72, 4, c.ink),
    line('M68 36L58 46M132 36L142 46', '#7FD6AF', 7),
    line('M76 106L68 116M124 106L132 116', '#7FD6AF', 6),
  ),
  common_no_linkage: empty(
    line(
      'M62 74C90 74 84 46 114 46M62 74C90 74 84 102 114 102',
      '#8FDDB9',
      4,
      'stroke-dasharray="1 9"',
    ),
    paper(36, 50, 48, 48),
    centred('own:motionSensor', 60, 74, 32, { line: c.green, tone: '#BDEBD6' }),
    paper(112, 24, 46, 46),
    centred('lightbulb', 135, 47, 30, { line: c.orange, tone: '#FFE2B8' }),
    paper(112, 80, 46, 46),
    centred('own:curtain', 135, 103, 30, { line: c.violet, tone: '#DDD6FA' }),
  ),
  common_no_room_tip: empty(
    rect(44, 28, 112, 90, down('#FFFFFF', '#E4F6ED'), 8),
    rect(44, 106, 112, 14, '#E7CFAF', 4),
    faded(0.35, at(94, 114, 0.62, sofa())),
    at(138, 114, 0.5, plant()),
    circle(146, 34, 15, c.green),
    line('M146 27V41M139 34H153', c.white, 4),
  ),
  no_house_illustration: scene(
    300,
    210,
    backdrop(300, 210),
    at(150, 166, 0.8, homestead('day')),
    at(150, 192, 0.72, gatewayPuck()),
    at(150, 160, 0.9, signal()),
  ),
  mine_empty_house_bg: scene(
    220,
    165,
    backdrop(220, 165),
    faded(0.55, at(112, 132, 0.64, familyHouse('day'))),
    circle(154, 96, 25, '#FFFFFFC0', 'stroke="#33413C" stroke-width="6"'),
    line('M173 115L190 133', c.ink, 9),
    line('M142 94Q146 82 158 82', c.green, 4),
  ),
}
