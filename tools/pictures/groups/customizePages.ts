/*
 * Composes full-screen pages and a smaller welcome picture out of SVG text. Helpers such as
 * hills(), floating() and roundRoom() return strings, and a page passes them to photo() from back
 * to front: ground first, then landscape or rooms, then floating symbols and page dots. The
 * miniature home screen is built once and shown on the phone of the first introduction page. The
 * table at the end gives the pages their names and formats, and customize.ts takes it over.
 */
import * as c from '../palette'
import { blur, down, glow, slant } from '../paint'
import { photo, type PictureTable } from '../picture'
import { at, circle, ellipse, group, path, rect, text } from '../shapes'
import { centred } from '../symbols'
import { brandMark, homestead } from '../parts/house'
import { cameraHead, lockBody, phone } from '../parts/device'
import { clouds, roomHeight, roomWidth } from '../parts/room'
import { drawRoom } from '../parts/rooms'

/**
 * Size of full-screen pictures. Phones crop them, so everything important is between 100 and 850
 * points from the top, and not close to the sides.
 */
const width = 440
/**
 * The hills are closed along this lower edge, so they fill the page down to the bottom whatever
 * height they start at.
 */
const height = 952
const middle = width / 2

const ground = (top: string, bottom: string) => rect(0, 0, width, height, down(top, bottom))

/**
 * Three bands from back to front, each covering the lower part of the one before, so the colours
 * must be given in that order. y is the height at the left edge of the rearmost band: with 690 the
 * bands start at 690, 736 and 808.
 */
const hills = (colours: readonly [string, string, string], y: number) =>
  path(`M0 ${y}Q110 ${y - 62} 230 ${y - 14}T${width} ${y - 40}V${height}H0Z`, colours[0]) +
  path(`M0 ${y + 46}Q150 ${y - 6} 280 ${y + 34}T${width} ${y + 20}V${height}H0Z`, colours[1]) +
  path(`M0 ${y + 118}Q160 ${y + 74} 300 ${y + 108}T${width} ${y + 96}V${height}H0Z`, colours[2])

/**
 * The house is painted after the hills so that it stands on them. The square of the logo, 94 wide
 * from y 158, has its centre at 205, where the mark is placed; move both together. The last layer
 * is made only for a tagline that isn't empty.
 */
const splash = (tagline = '') =>
  photo(
    width,
    height,
    ground('#F7FDFA', '#CFF2E2'),
    circle(middle, 250, 210, glow('#FFFFFFFF', '#FFFFFF00')),
    clouds(92, 460, 1.7, '#FFFFFFD8'),
    clouds(352, 410, 1.3, '#FFFFFFC0'),
    hills(['#BFEBD6', '#93DDB9', '#6CCB9F'], 690),
    at(middle, 722, 1.02, homestead('day')),
    rect(middle - 47, 158, 94, 94, slant('#48E0A4', '#12A56E'), 25),
    at(middle, 205, 0.78, brandMark(c.white, '#FFE08A')),
    text(middle + 4, 304, 'ZEMORA', { size: 34, colour: '#1C5A43', weight: 700, spacing: 8 }),
    tagline && text(middle, 346, tagline, { size: 21, colour: '#4C7A68' }),
  )

/**
 * Marks the current page, counted from 0, with a bar of 24 instead of a dot of 8. Dots after it
 * move right by 16, the difference, so the gaps stay at 14. With page 0 the bar covers 186 to 210
 * and the dots are centred at 228 and 250; for each of the three pages the row spans 186 to 254,
 * centred on 220.
 */
const dots = (page: number, colour: string) =>
  [0, 1, 2]
    .map((i) =>
      i === page
        ? rect(middle - 34 + i * 22, 806, 24, 8, colour, 4)
        : circle(middle - 30 + i * 22 + (i > page ? 16 : 0), 810, 4, colour, 'opacity="0.35"'),
    )
    .join('')

/**
 * White tile with a symbol, centred on x and y, over a blurred shadow that lies 8 points lower.
 * Rounding and symbol grow with the size: 62 gives a radius of 18.6 and a symbol of about 38. The
 * tone is made by appending the alpha 40 to the colour, so the colour must be written as # and six
 * digits.
 */
const floating = (x: number, y: number, name: string, colour: string, size = 62) =>
  rect(
    x - size / 2,
    y - size / 2 + 8,
    size,
    size,
    '#1B5A45',
    size * 0.3,
    `opacity="0.16" ${blur(8)}`,
  ) +
  rect(x - size / 2, y - size / 2, size, size, c.white, size * 0.3) +
  centred(name, x, y, size * 0.62, { line: colour, tone: `${colour}40` })

/**
 * x and y are the top left corner, in the 100 × 200 points of the miniature. A tile measures 26 ×
 * 30, so columns 29 apart and rows 33 apart leave gaps of 3.
 */
const miniTile = (x: number, y: number, name: string, on: boolean) =>
  rect(x, y, 26, 30, on ? '#FFFFFF' : '#FFFFFF88', 5) +
  centred(name, x + 13, y + 12, 14, {
    line: on ? c.green : '#8B9691',
    tone: on ? '#BDEBD6' : undefined,
  }) +
  rect(x + 6, y + 23, 15, 2.4, on ? '#8FD9B8' : '#C5CCC9', 1.2)

/** Miniature of the home screen. */
const homeScreen =
  rect(0, 0, 100, 200, '#EDF3F0', 12) +
  rect(7, 17, 40, 5, '#33413C', 2.5) +
  circle(90, 19.5, 4, '#BFE9D6') +
  rect(6, 29, 88, 40, down('#3FA9E8', '#7FD3E8'), 7) +
  circle(80, 41, 6.5, '#FFE08A') +
  clouds(68, 52, 0.55) +
  rect(13, 38, 22, 8, '#FFFFFF', 3) +
  rect(13, 52, 32, 3, '#FFFFFFAA', 1.5) +
  rect(6, 75, 88, 84, slant('#56C9D6', '#38D185'), 7) +
  rect(12, 81, 28, 4, '#FFFFFF', 2) +
  miniTile(8, 91, 'lightbulb', true) +
  miniTile(37, 91, 'own:curtain', false) +
  miniTile(8, 124, 'own:airConditioner', true) +
  miniTile(37, 124, 'music-notes', true) +
  miniTile(66, 91, 'own:television', false) +
  miniTile(66, 124, 'shield-check', false) +
  rect(6, 165, 88, 12, '#FFFFFF', 5) +
  ['house', 'squares-four', 'sparkle', 'user']
    .map((name, i) =>
      centred(name, 20 + i * 20, 188, 10, {
        line: i ? '#A9B6B1' : c.green,
        weight: i ? 'bold' : 'fill',
      }),
    )
    .join('')

/**
 * The blurred ellipse is the shadow below the phone; it has to precede the phone and move with it.
 * The phone is enlarged 2.06 times, so details of the miniature can stay in small, simple numbers.
 */
const controlPage = photo(
  width,
  height,
  ground('#F4FCF8', '#BDEBD6'),
  circle(middle, 540, 214, '#FFFFFF', 'opacity="0.5"'),
  circle(middle, 540, 156, '#FFFFFF', 'opacity="0.55"'),
  ellipse(middle, 764, 110, 12, '#1B5A45', `opacity="0.2" ${blur(7)}`),
  at(middle, 760, 2.06, phone(homeScreen)),
  floating(72, 420, 'lightbulb', '#E8A21E'),
  floating(374, 476, 'own:airConditioner', '#4A9FF0'),
  floating(66, 610, 'own:curtain', '#8E7BEA'),
  floating(378, 664, 'own:doorLock', c.green),
  dots(0, c.green),
)

/**
 * Shows a room through a round window with a white ring and a shadow. The clip path is named after
 * x, and ids must be unique within a picture, so two rooms on the same page need different x
 * values, here 168 and 282. The clip belongs to the outer group; inside at() the circle would be
 * scaled and moved together with the room.
 */
const roundRoom = (
  number: number,
  light: 'day' | 'night',
  x: number,
  y: number,
  radius: number,
) => {
  // Makes the room exactly as high as the circle: a radius of 128 gives 256 / roomHeight. The
  // sides are filled as long as the room is at least as wide as it is high.
  const scale = (radius * 2) / roomHeight
  // Centres the room on x, so a room wider than the circle loses the same amount on both sides.
  const left = x - (roomWidth * scale) / 2
  return (
    circle(x, y + 10, radius, '#1B2350', `opacity="0.22" ${blur(12)}`) +
    circle(x, y, radius + 7, c.white) +
    `<clipPath id="round${x}"><circle cx="${x}" cy="${y}" r="${radius}"/></clipPath>` +
    group(`clip-path="url(#round${x})"`, at(left, y - radius, scale, drawRoom(number, light)))
  )
}

/**
 * The two circles overlap: their centres are about 234 apart and the radii add up to 246. The
 * night room is painted later and lies in front, and its white ring separates it from the day
 * room.
 */
const scenePage = photo(
  width,
  height,
  ground('#FFF8EA', '#FFDFAE'),
  roundRoom(1, 'day', 168, 436, 128),
  roundRoom(3, 'night', 282, 640, 118),
  floating(334, 396, 'sun-horizon', '#E8841E', 70),
  floating(112, 628, 'moon-stars', '#6A72D8', 70),
  floating(76, 530, 'film-slate', c.pink, 54),
  floating(390, 520, 'coffee', '#A97C55', 54),
  dots(1, '#E8A23A'),
)

/**
 * The stars are computed from their index, not from random numbers, so their positions are the
 * same in each run. Star 1 is at 131 67 with radius 1.3; star 2, at 262 134, falls in the band
 * from 120 to 270 and is dropped. The defaults in the destructuring never apply, as each inner
 * array has three numbers; they are there for the type checker.
 */
const guardPage = photo(
  width,
  height,
  ground('#1E2A58', '#5D74B8'),
  Array.from({ length: 40 }, (_, i) => [(i * 131) % width, (i * 67) % 520, 0.8 + (i % 3) * 0.5])
    // Leave out the stars behind the text.
    .filter(([, y = 0]) => y < 120 || y > 270)
    .map(([x = 0, y = 0, r = 1]) => circle(x, y, r, c.white, 'opacity="0.6"'))
    .join(''),
  circle(middle, 500, 190, glow('#8FB4FF55', '#8FB4FF00')),
  hills(['#42589C', '#34498A', '#283A74'], 640),
  at(middle, 664, 1.02, homestead('night')),
  path(`M${middle} 322l52 18v40q0 40 -52 62q-52 -22 -52 -62v-40z`, slant('#5BEBB1', '#1BAF77')),
  `<path d="M${middle - 22} 382l16 16l30 -32" fill="none" stroke="#fff" stroke-width="9" stroke-linecap="round" stroke-linejoin="round"/>`,
  at(84, 486, 0.86, cameraHead()),
  at(356, 500, 0.74, lockBody()),
  dots(2, c.white),
)

const welcomeWidth = 375
/**
 * The white area has to end here: it starts at 321 and is 75 high, which makes 396. The fade above
 * it runs from 252 to 322 and overlaps it by one point, so no gap shows between them.
 */
const welcomeHeight = 396

/** Welcome picture. Its lower third has no details, as the app writes two lines of dark text over it. */
const welcome = photo(
  welcomeWidth,
  welcomeHeight,
  rect(0, 0, welcomeWidth, welcomeHeight, down('#BFEAF5', '#F3FBF7')),
  circle(300, 78, 70, glow('#FFF1BEC0', '#FFE9A000')),
  circle(300, 78, 22, '#FFE08A'),
  clouds(76, 92, 1.4),
  clouds(226, 62, 1),
  path('M0 226Q90 172 190 212T375 190V396H0Z', '#BCEBD3'),
  path('M0 262Q130 222 240 250T375 240V396H0Z', '#95DFBB'),
  at(186, 262, 0.94, homestead('day')),
  rect(0, 252, welcomeWidth, 70, down('#FFFFFF00', '#FFFFFF')),
  rect(0, 321, welcomeWidth, 75, '#FFFFFF'),
)

/** Pages of the introduction; the app adds the text. */
const introduction: PictureTable = {
  introduce_1_cn: controlPage,
  introduce_2_cn: scenePage,
  introduce_3_cn: guardPage,
}

/** Saves pictures as PNG instead of JPG. Used for all pages except the splash screen. */
const asPng = (table: PictureTable): PictureTable =>
  Object.fromEntries(
    Object.entries(table).map(([name, entry]) => [name, { ...entry, format: 'png' as const }]),
  )

/**
 * splash and splash_cn keep the format that photo() gives them, while asPng replaces it in copies
 * of the other pages. The English entries borrow files through sameAs and stay outside asPng, as
 * they have no picture whose format could be set. splash_cn needs its own file because of its
 * tagline.
 */
export const pages: PictureTable = {
  splash: splash(),
  splash_en: { sameAs: 'splash' },
  splash_cn: splash('让家，懂你的每一刻'),
  ...asPng({ welcome_register_login: welcome, ...introduction }),
  introduce_1_en: { sameAs: 'introduce_1_cn' },
  introduce_2_en: { sameAs: 'introduce_2_cn' },
  introduce_3_en: { sameAs: 'introduce_3_cn' },
}
