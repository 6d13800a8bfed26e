/*
 * Builds pieces of furniture as strings of SVG shapes. Each function concatenates its shapes from
 * back to front, so the order of the terms decides what covers what, and no state is kept between
 * calls. Heights are negative y values up from the floor at 0, and most pieces begin with `shadow`
 * and then `legs`, which the body partly hides. Colours and sizes come in as defaulted parameters,
 * so a room can restyle a piece without touching its shape.
 */
import * as c from '../palette'
import { down } from '../paint'
import { circle, ellipse, line, path, rect } from '../shapes'

/**
 * Shadow below a piece of furniture. Furniture is drawn from the front with its origin at the
 * bottom centre, so that a room places it with `at(x, floor, scale, sofa())`.
 */
const shadow = (width: number) => ellipse(0, 1, width / 2, 4, '#1F2E40', 'opacity="0.16"')
/**
 * The outer edges of the legs lie at half the width on either side, so legs(96, 8) fills -48 to
 * -44 and 44 to 48. Callers pass less than the width of the body to set the legs in.
 */
const legs = (width: number, height: number, colour = c.darkWood) =>
  rect(-width / 2, -height, 4, height, colour, 2) +
  rect(width / 2 - 4, -height, 4, height, colour, 2)

/**
 * The seat comes after the back and the arms because it overlaps both, and the two pillows come
 * last. Each pillow turns around roughly its own centre, so moving one means moving the pivot in
 * its transform too.
 */
export const sofa = (colour = '#5DBF95', dark = '#43A27B') =>
  shadow(124) +
  legs(96, 8) +
  rect(-54, -50, 108, 40, down(colour, dark), 12) +
  rect(-48, -46, 47, 28, '#FFFFFF22', 8) +
  rect(1, -46, 47, 28, '#FFFFFF22', 8) +
  rect(-60, -36, 18, 30, down(colour, dark), 9) +
  rect(42, -36, 18, 30, down(colour, dark), 9) +
  rect(-43, -24, 86, 16, colour, 6) +
  rect(-36, -38, 18, 17, '#FFE1A8', 5, 'transform="rotate(-10 -27 -30)"') +
  rect(20, -38, 17, 16, '#FFFFFFCC', 5, 'transform="rotate(9 28 -30)"')

export const armchair = (colour = '#F3B95F', dark = '#DF9C3E') =>
  shadow(58) +
  legs(40, 9) +
  rect(-22, -52, 44, 44, down(colour, dark), 14) +
  rect(-28, -32, 13, 25, dark, 6) +
  rect(15, -32, 13, 25, dark, 6) +
  rect(-17, -23, 34, 14, colour, 6)

/**
 * The pillows follow from half the width: at 110 each is 42 wide, with 8 between them and 9
 * outside. The blanket is drawn over their lower part, and its pale strip repeats the same curve 6
 * lower. A width of 26 or less leaves no room for pillows.
 */
export const bed = (blanket = '#7CCBA8', frame = c.wood, width = 110) => {
  const w = width / 2
  return (
    shadow(width + 14) +
    legs(width - 8, 8) +
    rect(-w, -62, width, 54, down(frame, c.darkWood), 9) +
    rect(-w + 4, -36, width - 8, 28, '#FFFFFF', 7) +
    rect(-w + 9, -45, w - 13, 18, down('#FFFFFF', '#E6ECEF'), 7) +
    rect(4, -45, w - 13, 18, down('#FFFFFF', '#E6ECEF'), 7) +
    path(`M${-w + 2} -8V-24Q0 -32 ${w - 2} -24V-8Z`, down(blanket, blanket)) +
    path(`M${-w + 2} -24Q0 -32 ${w - 2} -24V-18Q0 -26 ${-w + 2} -18Z`, '#FFFFFF66')
  )
}

/**
 * The bunks are listed from the bottom up, so index 0 is the lower one with the blue cover. The
 * ladder comes last, in front of both, with rungs 11 apart from -62 to -18.
 */
export const bunkBed = () =>
  shadow(104) +
  rect(-50, -92, 5, 92, c.darkWood, 2) +
  rect(45, -92, 5, 92, c.darkWood, 2) +
  [-24, -68]
    .map(
      (y, i) =>
        rect(-47, y, 94, 9, c.wood, 3) +
        rect(-44, y - 9, 88, 10, i ? '#F7B8CB' : '#8ECdf0', 4) +
        rect(-42, y - 15, 22, 9, '#FFFFFF', 4),
    )
    .join('') +
  [0, 1, 2, 3, 4].map((i) => rect(26, -62 + i * 11, 14, 3, c.darkWood, 1)).join('') +
  rect(24, -66, 3, 58, c.darkWood, 1) +
  rect(39, -66, 3, 58, c.darkWood, 1)

/**
 * The legs stop 3 below the surface, behind the 7 deep top, so no gap shows. The surface lies
 * exactly at `height`, which lets a room work out where to stand things on it.
 */
export const table = (width = 90, height = 38, top = c.wood) =>
  shadow(width) +
  legs(width - 14, height - 3) +
  rect(-width / 2, -height, width, 7, down(top, c.darkWood), 3.5)

export const chair = (colour = '#6CC7A0') =>
  shadow(26) +
  legs(20, 20) +
  rect(-11, -46, 22, 25, colour, 7) +
  rect(-12, -23, 24, 6, c.darkWood, 3)

export const cabinet = (width = 90, height = 28, doors = 3, colour = '#F7F4EE') => {
  // The doors share what is left after a margin of 3 on each side: a width of 90 with 3 doors
  // gives 28 each, starting at -42, -14 and 14.
  const door = (width - 6) / doors
  return (
    shadow(width) +
    legs(width - 10, 6) +
    rect(-width / 2, -height, width, height - 4, down(colour, '#DCD6CA'), 4) +
    Array.from({ length: doors }, (_, i) => {
      const x = -width / 2 + 3 + i * door
      return (
        rect(x + 1, -height + 4, door - 2, height - 12, '#FFFFFF80', 2) +
        rect(x + door / 2 - 4, -height + 7, 8, 1.8, c.darkWood, 1)
      )
    }).join('')
  )
}

const bookColours = ['#5DBF95', '#F3B95F', '#6FA8DC', '#EC8B7D', '#9B8CE0', '#4B8F8C']

export const bookcase = (width = 54, height = 96, rows = 4) => {
  // The height is split evenly after 8 is kept for the frame, so 96 with 4 rows gives 22. A row
  // must be more than 14 high, or the shortest books get no height.
  const row = (height - 8) / rows
  const shelf = (r: number) =>
    Array.from({ length: Math.floor((width - 12) / 6) }, (_, i) => {
      // Book heights vary by arithmetic rather than chance, so the same arguments give the same
      // drawing. With rows of 22, the first books of the top row are 14, 8, 10 and 12 high.
      const tall = row - 8 - ((i * 7 + r * 5) % 4) * 2
      const colour = bookColours[(i + r * 2) % bookColours.length] ?? c.green
      // Leaves a gap that moves from row to row: at the default size book 5 is missing in row 0,
      // book 2 in row 1, book 6 in row 2 and book 3 in row 3, counting from 0.
      if ((i + r * 3) % 7 === 5) return ''
      // The y value puts the foot of every book on the top edge of its shelf board, whatever its
      // height.
      return rect(
        -width / 2 + 6 + i * 6,
        -height + 5 + (r + 1) * row - tall - 3,
        5,
        tall,
        colour,
        1,
      )
    }).join('') + rect(-width / 2 + 3, -height + 2 + (r + 1) * row, width - 6, 3, c.darkWood)
  return (
    shadow(width) +
    rect(-width / 2, -height, width, height, down(c.wood, '#C99B6C'), 4) +
    rect(-width / 2 + 3, -height + 4, width - 6, height - 7, '#8A6240', 2, 'opacity="0.35"') +
    Array.from({ length: rows }, (_, r) => shelf(r)).join('')
  )
}

export const wardrobe = (width = 80, height = 100) =>
  shadow(width) +
  rect(-width / 2, -height, width, height - 2, down('#F3E3CF', '#DDC3A2'), 5) +
  [0, 1, 2]
    .map((i) => {
      // The first door has its handle on the right and the others on the left, so the first two
      // open like a pair.
      const door = (width - 8) / 3
      const x = -width / 2 + 4 + i * door
      return (
        rect(x + 1, -height + 5, door - 2, height - 13, i === 1 ? '#D8EEF2' : '#FFFFFF70', 3) +
        rect(i ? x + 3 : x + door - 6, -height / 2 - 7, 2, 14, c.darkWood, 1)
      )
    })
    .join('')

export const clothesRail = () =>
  shadow(72) +
  line('M-34 0V-84H34V0', c.darkWood, 4) +
  ['#5DBF95', '#F3B95F', '#6FA8DC', '#EC8B7D', '#FFFFFF']
    .map((colour, i) => {
      const x = -25 + i * 12.5
      // Starts at the hook, slopes to the right shoulder, and closes back to the hook. Lengths run
      // 34, 41, 48, 34, 41. Garments are 16 wide but 12.5 apart, so each overlaps the one before
      // and the thin outline separates them.
      return path(
        `M${x} -80l8 8v${34 + (i % 3) * 7}h-16v-${34 + (i % 3) * 7}z`,
        colour,
        'stroke="#33413C22"',
      )
    })
    .join('')

/**
 * It has neither shadow nor legs, since the caller hangs it by its bottom edge, as the video room
 * does at y 106. The path writes minus signs before computed sizes, so the width must stay above
 * 5.
 */
export const television = (width = 78) => {
  const height = width * 0.58
  return (
    rect(-width / 2, -height, width, height, '#222B33', 4) +
    rect(-width / 2 + 2.5, -height + 2.5, width - 5, height - 5, down('#4C7C9B', '#9BD6C4'), 2.5) +
    path(
      `M${-width / 2 + 2.5} -8l${width * 0.3} -${height * 0.42}l${width * 0.2} ${height * 0.2}l${width * 0.14} -${height * 0.12}l${width * 0.32} ${height * 0.26}v5h-${width - 5}z`,
      '#2F6E66',
    )
  )
}

/**
 * The pot is drawn last to hide the point where the leaves meet. The middle leaf keeps its own
 * green whatever `colour` is.
 */
export const plant = (colour = '#3FA876', pot = '#F6EFE6') =>
  shadow(26) +
  [
    'M0 -16C-22 -22 -26 -44 -18 -52C-8 -44 -2 -32 0 -16',
    'M0 -16C22 -20 28 -38 21 -50C10 -42 2 -32 0 -16',
    'M0 -16C-10 -34 -8 -56 1 -66C10 -54 9 -34 0 -16',
  ]
    .map((leaf, i) => path(leaf, i === 2 ? '#62C795' : colour))
    .join('') +
  path('M-11 -18H11L8 0H-8Z', down(pot, '#D9CDBE'))

/**
 * Unlike the other pieces it is centred on its origin, so half of it lies below the given y.
 */
export const rug = (width = 130, colour = '#FFFFFF') =>
  ellipse(0, 0, width / 2, 9, colour, 'opacity="0.55"') +
  ellipse(0, 0, width / 2 - 8, 6, 'none', `stroke="${colour}" stroke-width="1.5"`)

export const desk = () =>
  table(92, 42) +
  rect(-20, -74, 42, 27, '#2B3640', 3) +
  rect(-18, -72, 38, 23, down('#D5F3E6', '#9FDCC3'), 2) +
  rect(-2, -48, 6, 6, '#2B3640') +
  rect(-10, -44, 22, 2.5, '#2B3640', 1) +
  rect(-40, -49, 14, 3, '#EC8B7D', 1) +
  rect(-39, -52, 13, 3, '#6FA8DC', 1)

/**
 * The third box rests at -30, level with the top of the left one, and is drawn last because it
 * overlaps the right one.
 */
export const boxes = () =>
  shadow(80) +
  [
    [-38, -30, 36, 30],
    [0, -36, 40, 36],
    [-22, -58, 32, 28],
  ]
    .map(
      ([x = 0, y = 0, w = 0, h = 0]) =>
        rect(x, y, w, h, down('#E3BE92', '#CFA272'), 2) +
        rect(x + w / 2 - 3, y, 6, h * 0.4, '#F5E0C2'),
    )
    .join('')

/**
 * The goods stand on the shelves at -12, -44 and -76 through their own literal positions, so a
 * moved shelf needs its goods moved as well.
 */
export const rack = () =>
  shadow(70) +
  line('M-33 0V-100M33 0V-100', '#8797A0', 3.5) +
  [-12, -44, -76].map((y) => rect(-35, y, 70, 4, '#A9B6BD', 2)).join('') +
  rect(-28, -32, 22, 20, '#6CC7A0', 3) +
  rect(0, -28, 24, 16, '#F3B95F', 3) +
  rect(-26, -62, 28, 18, '#6FA8DC', 3) +
  circle(18, -53, 9, '#EC8B7D') +
  rect(-20, -90, 34, 14, '#F6EFE6', 3)
