import { down, glow } from '../paint'
import { scene, type PictureTable } from '../picture'
import { circle, line, path, rect } from '../shapes'
import { clouds } from '../parts/room'

const width = 351
const height = 156

/**
 * Background of the weather card. The app writes white text over the middle, so nothing pale may be
 * there.
 */
const card = (sky: string, hills: readonly [string, string], ...weather: string[]) =>
  scene(
    width,
    height,
    rect(0, 0, width, height, sky),
    ...weather.slice(0, 1),
    path(`M0 132Q70 104 150 126T${width} 100V${height}H0Z`, hills[0]),
    path(`M0 146Q110 122 210 140T${width} 128V${height}H0Z`, hills[1]),
    ...weather.slice(1),
  )

const scatter = (count: number, draw: (x: number, y: number, i: number) => string) =>
  Array.from({ length: count }, (_, i) => draw((i * 97 + 23) % width, (i * 53 + 11) % 120, i)).join(
    '',
  )

/**
 * Scatters stars, snowflakes and the like above and beside the card's text. White dots behind the
 * white letters would make them hard to read.
 */
const scatterAround = (count: number, draw: (x: number, y: number, i: number) => string) =>
  Array.from({ length: count }, (_, i) => {
    // Spreads the points evenly, without a visible pattern.
    const [x, y] = [Math.round(((i * 0.7549) % 1) * width), Math.round(((i * 0.5698) % 1) * 88)]
    return y < 24 || x > 200 ? draw(x, y, i) : ''
  }).join('')

export const weatherCards: PictureTable = {
  weather_bg_fine: card(
    down('#3FA9E8', '#7FD3E8'),
    ['#4FBF97', '#36AA80'],
    circle(292, 40, 64, glow('#FFF3C4C0', '#FFE69A00')) +
      clouds(244, 24, 0.7) +
      clouds(316, 34, 1.1),
  ),
  weather_bg_night: card(
    down('#1F2858', '#4D5C9E'),
    ['#2B3F74', '#21315F'],
    scatterAround(36, (x, y, i) =>
      circle(x, y, 0.7 + (i % 3) * 0.4, '#FFFFFF', `opacity="${0.4 + (i % 4) * 0.15}"`),
    ) +
      // The moon is so high up that even a long greeting ends below it and doesn't cover it.
      circle(326, 22, 40, glow('#FFF3C460', '#FFF3C400')) +
      path('M331.6 8.7A14 14 0 1 1 313.4 27.6A12.6 12.6 0 0 0 331.6 8.7Z', '#FFF3CE'),
  ),
  weather_bg_rain: card(
    down('#4C7391', '#8DB2C2'),
    ['#4F8F8A', '#3C7B78'],
    clouds(268, 48, 2.1, '#55798F') + clouds(318, 36, 1.4, '#486B82'),
    scatter(40, (x, y) =>
      line(`M${x} ${y + 12}l-4 12`, '#FFFFFF', 1.5, `opacity="${x > 190 ? 0.45 : 0.14}"`),
    ),
  ),
  weather_bg_snow: card(
    down('#6C9CC4', '#BBD8EA'),
    // Colours of the hills: dark enough for the white text on them.
    ['#7F9FB8', '#5F84A1'],
    clouds(276, 44, 1.9, '#84AFD0') + clouds(322, 60, 1.2, '#78A5C8'),
    scatterAround(48, (x, y, i) =>
      circle(x, y + 8, 1.4 + (i % 3) * 0.7, '#FFFFFF', 'opacity="0.85"'),
    ),
  ),
  weather_bg_mist: card(
    down('#7A93A0', '#B9C8CC'),
    ['#8FAFAC', '#7FA19E'],
    circle(322, 22, 14, '#F3EBCF', 'opacity="0.7"'),
    [30, 58, 86, 112]
      .map((y, i) =>
        rect(i % 2 ? 90 : 150, y, 230, 13, '#FFFFFF', 6.5, `opacity="${0.2 + i * 0.05}"`),
      )
      .join(''),
  ),
}
