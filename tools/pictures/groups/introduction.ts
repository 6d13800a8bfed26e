/*
 * Draws the tall chapter pictures of the feature page. Each chapter gives a ratio, two sky colours
 * and a function for its drawing; `page` turns the ratio into a height, paints the sky and puts
 * the drawing on top. The drawings are functions for two reasons: some need the height to place
 * things from the lower edge, and some use `person` and `sceneScreen`, which are defined further
 * down. They are therefore called only at the end of the module, once those exist.
 */
import * as c from '../palette'
import { blur, down, slant } from '../paint'
import { photo, type PictureTable } from '../picture'
import { at, circle, ellipse, line, rect, text } from '../shapes'
import { centred } from '../symbols'
import {
  bulb,
  cameraCube,
  cameraHead,
  gatewayPuck,
  lockBody,
  panelS,
  panelX,
  phone,
  speaker,
} from '../parts/device'
import { brandMark, homestead, signal } from '../parts/house'
import { paper } from '../parts/spot'
import { roomHeight, roomWidth, type Light } from '../parts/room'
import { drawRoom } from '../parts/rooms'

/**
 * Width of every chapter in drawing units. The fixed coordinates below are chosen for it, so it
 * can't be changed alone.
 */
const width = 375

/**
 * Picture for one chapter of the page that presents the app's features. The page shows the chapters
 * one below the other, and writes a title over the upper part of each picture. `ratio` is the
 * picture's height / width.
 */
interface Chapter {
  ratio: number
  sky: readonly [string, string]
  drawing: (height: number) => string
}

/**
 * Row of symbols on white cards, centred on the page, with `y` as the middle of the row.
 */
const chips = (y: number, names: readonly string[], colours: readonly string[]) =>
  names
    .map((name, i) => {
      // Cards are 74 apart and 58 wide, which leaves gaps of 16. Three names give 113.5, 187.5 and
      // 261.5, and a single one lands in the middle at 187.5.
      const x = width / 2 + (i - (names.length - 1) / 2) * 74
      // Colours repeat if there are fewer of them than names.
      const colour = colours[i % colours.length] ?? c.green
      return (
        paper(x - 29, y - 29, 58, 58, 18) +
        centred(name, x, y, 35, { line: colour, tone: `${colour}40` })
      )
    })
    .join('')

/**
 * Framed picture of a room, scaled to the width `across`. The nested svg has its own viewBox, so
 * the room keeps its own coordinates, and the frame sticks out by 5 on each side.
 */
const view = (number: number, light: Light, x: number, y: number, across: number) => {
  const scale = across / roomWidth
  const high = roomHeight * scale
  return (
    paper(x - 5, y - 5, across + 10, high + 10, 16) +
    `<svg x="${x}" y="${y}" width="${across}" height="${high}" viewBox="0 0 ${roomWidth} ${roomHeight}">${drawRoom(number, light)}</svg>`
  )
}

const bright = [c.green, c.orange, c.blue, c.violet]

const chapters: readonly Chapter[] = [
  {
    ratio: 2.062,
    sky: ['#F2FCF7', '#BDEBD6'],
    // Ground and house are placed from the lower edge, so they follow when the ratio changes,
    // while the logo stays at its fixed height.
    drawing: (h) =>
      rect(width / 2 - 42, 230, 84, 84, slant('#48E0A4', '#12A56E'), 23) +
      at(width / 2, 272, 0.7, brandMark(c.white, '#FFE08A')) +
      ellipse(width / 2, h - 40, 330, 130, '#93DDB9') +
      at(width / 2, h - 150, 0.96, homestead('day')),
  },
  {
    ratio: 1.957,
    sky: ['#FFF9EC', '#FFE2B4'],
    drawing: () => view(1, 'day', 34, 210, 307) + view(3, 'night', 34, 444, 307),
  },
  {
    ratio: 1.946,
    sky: ['#EEF6FF', '#C3DDF8'],
    drawing: () =>
      at(width / 2, 640, 1.72, phone(sceneScreen)) +
      chips(676, ['sun-horizon', 'film-slate', 'moon-stars'], ['#E8841E', '#EC6FA0', '#8E7BEA']),
  },
  {
    ratio: 1.754,
    sky: ['#F5F1FF', '#D6CCF8'],
    drawing: () =>
      line(
        'M187 300V420M187 420Q187 470 110 480M187 420Q187 470 264 480',
        '#A99BE8',
        5,
        'stroke-dasharray="1 11"',
      ) +
      chips(270, ['own:motionSensor'], [c.violet]) +
      chips(400, ['clock'], [c.orange]) +
      at(92, 590, 1.25, bulb()) +
      at(280, 594, 1.05, speaker()),
  },
  {
    ratio: 1.611,
    sky: ['#EAF8F2', '#BFE9D6'],
    drawing: () => at(width / 2, 372, 1.5, panelX()) + at(width / 2, 560, 1.3, panelS()),
  },
  {
    ratio: 1.76,
    sky: ['#1E2A58', '#5D74B8'],
    drawing: (h) =>
      ellipse(width / 2, h - 30, 320, 110, '#2B3C78') +
      at(width / 2, h - 120, 0.92, homestead('night')) +
      at(72, 320, 1.1, cameraHead()) +
      at(width / 2, 320, 1, cameraCube()) +
      at(290, 320, 0.86, lockBody()),
  },
  {
    ratio: 1.76,
    sky: ['#EAF7FB', '#BCE3EC'],
    // The green arc lies on the pale ring, so its radius of 96 and its ends must fit that ring. It
    // runs clockwise over the top, from the lower left to the right side.
    drawing: () =>
      circle(width / 2, 400, 118, c.white, 'opacity="0.7"') +
      circle(width / 2, 400, 96, 'none', 'stroke="#D8EEF2" stroke-width="18"') +
      line(`M${width / 2 - 68} 468A96 96 0 1 1 ${width / 2 + 90} 434`, c.green, 18) +
      text(width / 2, 420, '24℃', { size: 56, colour: '#1C4F3D', weight: 700 }) +
      chips(586, ['own:airConditioner', 'own:floorHeating', 'own:purifier', 'fan'], bright),
  },
  {
    ratio: 1.803,
    sky: ['#FFF3F1', '#FBD0C8'],
    // The rows mix numbers and strings, so TypeScript sees each value as either. The defaults and
    // conversions settle the types and don't change the values.
    drawing: () =>
      [
        [104, 330, '#5DBF95'],
        [188, 286, '#F3B95F'],
        [272, 330, '#6FA8DC'],
      ]
        .map(([x = 0, y = 0, colour = '']) => person(Number(x), Number(y), String(colour)))
        .join('') + view(2, 'day', 50, 440, 275),
  },
  {
    ratio: 2.108,
    sky: ['#F2FCF7', '#A9E5C9'],
    drawing: (h) =>
      ellipse(width / 2, h - 200, 150, 26, '#1B5A45', `opacity="0.14" ${blur(8)}`) +
      at(width / 2, h - 196, 2.5, gatewayPuck()) +
      at(width / 2, h - 320, 2.1, signal()) +
      chips(330, ['lightbulb', 'own:curtain', 'own:socket', 'own:doorLock'], bright),
  },
]

const person = (x: number, y: number, colour: string) =>
  circle(x, y, 46, c.white) +
  circle(x, y, 41, colour, 'opacity="0.25"') +
  centred('user', x, y, 58, { line: colour, weight: 'fill' })

/**
 * Content of the phone's screen, drawn in a space of 100 by 200: a title bar and six scene tiles.
 */
const sceneScreen =
  rect(0, 0, 100, 200, '#F3F7F5', 12) +
  rect(8, 18, 34, 5, c.ink, 2.5) +
  [
    ['house-line', '#4FDDA2', '#1FB077'],
    ['door-open', '#6DB4F7', '#3C86E0'],
    ['moon-stars', '#9A90F0', '#6E62D2'],
    ['film-slate', '#F58BB8', '#DE5A93'],
    ['fork-knife', '#FF9E80', '#EE6F52'],
    ['sun-horizon', '#FFCB5C', '#F2A324'],
  ]
    .map(([name = '', from = '', to = ''], i) => {
      // Two columns, filled row by row. Tile 3 lands at x 52 and y 76, and the last row ends at
      // 160.
      const x = 8 + (i % 2) * 44
      const y = 32 + Math.floor(i / 2) * 44
      return (
        rect(x, y, 40, 40, down(from, to), 9) +
        centred(name, x + 20, y + 20, 24, { line: c.white, tone: '#FFFFFF55' })
      )
    })
    .join('')

const page = ({ ratio, sky, drawing }: Chapter) => {
  // Rounded to whole units: 375 × 2.062 = 773.25 becomes 773.
  const height = Math.round(width * ratio)
  return photo(width, height, rect(0, 0, width, height, down(...sky)), drawing(height))
}

/**
 * Keys follow the order of the chapters, so moving one renumbers the others. The fixed 0 suits the
 * nine chapters here; a tenth would be called `introduction_010`.
 */
export const introduction: PictureTable = Object.fromEntries(
  chapters.map((chapter, i) => [`introduction_0${i + 1}`, page(chapter)]),
)
