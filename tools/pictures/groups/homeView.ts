/*
 * Draws the pictures for the home screen: tile and service icons, animated loading signs, and the
 * backgrounds and state pictures of the room cards. Helpers at the top turn a symbol name, a size
 * or a seed into a picture, and the table at the end calls them or composes a scene from shapes
 * directly. Everything is computed once, while the module loads, and from fixed numbers, so each
 * run gives the same drawings. Animated pictures carry their first moment as the icon itself and
 * the later ones in `frames`.
 */
import * as c from '../palette'
import { disc, plain, thing } from '../looks'
import * as m from '../marks'
import { down, glow, slant } from '../paint'
import { icon, scene, type Picture, type PictureTable } from '../picture'
import { at, circle, ellipse, faded, line, path, rect, ring } from '../shapes'
import { centred } from '../symbols'
import { familyHouse } from '../parts/house'
import { gatewayPuck, phone, router } from '../parts/device'
import { clouds } from '../parts/room'
import { backdrop } from '../parts/spot'

/** White icons on the coloured room cards. */
const onCard = (name: string, size = 20) => plain(name, c.white, size)

const star = (colour: string, filled: boolean) =>
  plain('star', colour, 27, filled ? 'fill' : 'regular')

/**
 * Number of dots in the ring and also of moments in one turn, so the strong dot moves on by
 * exactly one place per frame.
 */
const steps = 12

/**
 * Colours of the spinner's dots, from strong to pale. They are opaque, as animated pictures can't
 * be partly transparent. The screen shows the spinner with an opacity of 0.2.
 */
const trail = [
  '#22343A',
  '#32434A',
  '#44555B',
  '#5A696F',
  '#738085',
  '#8F999D',
  '#AEB5B8',
  '#CDD2D4',
]

/** Loading spinner: a strong dot runs round a ring of dots. */
const spinner = (size: number): Picture => {
  // Draws the whole ring for one frame. The dots stay in place from frame to frame, and only their
  // colours change.
  const moment = (turn: number) =>
    Array.from({ length: steps }, (_, i) => {
      // Dot 0 lies at the right. As y grows downwards in SVG, rising numbers run clockwise.
      const angle = (i / steps) * 2 * Math.PI
      // Frames since the strong dot was at place i. Adding `steps` keeps the remainder from going
      // negative. In turn 2, dot 2 has age 0 and dot 1 has age 1, while dot 3, just ahead, has age
      // 11. Ages past the end of `trail` are cut to its last, palest colour.
      const age = (turn - i + steps) % steps
      return circle(
        size / 2 + Math.cos(angle) * size * 0.36,
        size / 2 + Math.sin(angle) * size * 0.36,
        size * 0.075,
        trail[Math.min(age, trail.length - 1)] ?? c.ink,
      )
    }).join('')
  // The first moment is split off because the icon needs a still picture, which leaves 11 entries
  // for `frames`. The default value only satisfies the type, since the array is never empty.
  const [first = '', ...frames] = Array.from({ length: steps }, (_, turn) => moment(turn))
  return { ...icon(size, size, first), frames }
}

/** Animation of two drapes that close and open. */
const movingCurtain = (size: number): Picture => {
  const moment = (i: number) => {
    // Runs from 0 (closed) at frame 0 to 1 (open) at frame 12 and back. The cosine slows the
    // movement near both ends, so the turn doesn't look abrupt.
    const open = (1 - Math.cos((i / 24) * 2 * Math.PI)) / 2
    // Width of one drape. Closed, it is 0.38 of the size, so the left drape reaches from 0.12 to
    // 0.5 and meets the right one in the middle. Open, it shrinks to 0.14. At size 24 that is 9.12
    // and 3.36.
    const drape = size * (0.38 - open * 0.24)
    // The rail comes last, so that it covers the upper edges of the drapes.
    return (
      rect(size * 0.12, size * 0.2, drape, size * 0.62, '#8FDDB9', 1) +
      rect(size * 0.88 - drape, size * 0.2, drape, size * 0.62, '#8FDDB9', 1) +
      rect(size * 0.05, size * 0.12, size * 0.9, size * 0.09, c.green, 1)
    )
  }
  // Must be as many frames as the divisor in `moment`. Frame 24 would equal frame 0 and is left
  // out, so the loop closes without a pause.
  const [first = '', ...frames] = Array.from({ length: 24 }, (_, i) => moment(i))
  return { ...icon(size, size, first), frames }
}

const cardWidth = 345

/**
 * Background with 24 small stars and two large ones. The seed changes the step and the start of
 * the scatter, so each seed gives its own sky without random numbers.
 */
const starrySky = (seed: number) =>
  scene(
    cardWidth,
    110,
    ...Array.from({ length: 24 }, (_, i) => {
      // Steps across the card and wraps at its right edge. With seed 1, star 0 lies at 37 and star
      // 5 at (5 × 73 + 37) % 345 = 57.
      const x = (i * (61 + seed * 12) + seed * 37) % cardWidth
      // Ranges from 0 to 103. The 3 added when drawing keeps the stars off the upper edge and
      // within the height of 110.
      const y = (i * (29 + seed * 6) + seed * 17) % 104
      // Only small stars behind the text (the room's name and readings): larger ones would look
      // like part of it.
      const isUnderText = x < 0.6 * cardWidth
      // Stars to the right of the text take a radius of 0.6, 1.05 or 1.5 in turn. Opacity cycles
      // through four values from 0.35 to 0.86.
      return circle(
        x,
        y + 3,
        isUnderText ? 0.6 : 0.6 + ((i + seed) % 3) * 0.45,
        '#FFFFFF',
        `opacity="${0.35 + (i % 4) * 0.17}"`,
      )
    }),
    // Two large stars, between the room's name and its readings.
    ...[0, 1].map((i) => {
      // Stays between 220 and 329, right of the text's limit of 207. The two stars end up 67 or 43
      // apart, so they never touch: seed 1 gives 261 and 328, seed 2 gives 302 and 259.
      const x = 220 + ((seed * 41 + i * 67) % 110)
      const y = 40 + ((seed * 3 + i * 5) % 7)
      // Four curves join the tips, 6 away from the centre. Each has the centre as its control
      // point, which pulls the sides inwards to a slender four-pointed star.
      return path(
        `M${x} ${y - 6}Q${x} ${y} ${x + 6} ${y}Q${x} ${y} ${x} ${y + 6}Q${x} ${y} ${x - 6} ${y}Q${x} ${y} ${x} ${y - 6}`,
        '#FFF3CE',
      )
    }),
  )

/** Picture for the state of a room, at the top right of the room's card. */
const roomState = (...layers: string[]) => scene(92, 72, ...layers)

const reading = (name: string) => thing(name, 22, '#FFFFFF55', c.white)

/**
 * The tone is the line's colour with the alpha digits 40 added, about a quarter opaque. This works
 * only for colours written as # and six digits.
 */
const shield = (name: string, colour: string) =>
  icon(20, 20, centred(name, 10, 10, 20, { line: colour, tone: `${colour}40`, weight: 'bold' }))

/**
 * An entry with `sameAs` holds no drawing but the key of another entry here, so that key has to be
 * renamed in both places.
 */
export const homeView: PictureTable = {
  home_tile_edit: onCard('pencil-simple'),
  home_tile_allright: disc('check', c.green, 22),
  home_svc_sign: star(c.amber, true),
  home_svc_signNot: star('#BAC4C0', false),
  home_svc_rightSlide: m.handle(22),
  home_svc_light: thing('lightbulb', 28, '#FFE08A'),
  home_room_area: onCard('map-pin'),
  home_tile_editZone: plain('pencil-simple', c.green, 16),
  home_tile_lockWarn: disc('lock-simple', c.red, 22, 'fill'),
  home_tile_curtainLoading: movingCurtain(24),
  home_warnIcon: disc('warning', c.orange, 24, 'fill'),
  home_warnRight: m.caret('right', c.orange),
  home_serviceOffline: disc('link-break', '#AEB8B4', 20),
  home_dashedLine: scene(
    313,
    72,
    rect(
      1,
      1,
      311,
      70,
      '#FFFFFF14',
      10,
      'stroke="#FFFFFFB0" stroke-width="1.4" stroke-dasharray="6 5"',
    ),
  ),
  home_dashedBorder: scene(
    100,
    76,
    rect(
      1,
      1,
      98,
      74,
      '#FFFFFF14',
      10,
      'stroke="#FFFFFFB0" stroke-width="1.4" stroke-dasharray="6 5"',
    ),
  ),
  tile_light: reading('sun'),
  tile_aqi: reading('leaf'),
  tile_tdh: reading('thermometer-simple'),
  tile_humidity: reading('drop'),
  home_title_icon: icon(12, 12, centred('caret-down', 6, 6, 12, { line: c.ink, weight: 'fill' })),
  home_svclist_unsl: star('#BAC4C0', false),
  home_svclist_sl: star(c.amber, true),
  home_svclist_loading: spinner(27),
  home_svclist_offline: star('#D9DFDC', true),
  home_env_sl: m.chosen(),
  tile_bg_big_circle: scene(
    150,
    110,
    circle(112, 20, 84, '#FFFFFF', 'opacity="0.13"'),
    circle(112, 20, 52, '#FFFFFF', 'opacity="0.13"'),
  ),
  home_tileCircle_01: { sameAs: 'tile_bg_big_circle' },
  tile_bg_small_circle: scene(
    80,
    80,
    circle(40, 40, 38, '#FFFFFF', 'opacity="0.13"'),
    circle(40, 40, 22, '#FFFFFF', 'opacity="0.13"'),
  ),
  tile_bg_house: scene(150, 106, faded(0.28, at(78, 102, 0.54, familyHouse('day')))),
  tile_bg_star_1: starrySky(1),
  tile_bg_star_2: starrySky(2),
  tile_bg_star_3: starrySky(3),
  tile_bg_star_4: starrySky(4),
  tile_bg_dirty: scene(
    cardWidth,
    110,
    ...[10, 30, 52, 76].map((y, i) =>
      rect(i % 2 ? 60 : -20, y, 300, 15, '#E9DCC0', 7.5, `opacity="${0.3 - i * 0.05}"`),
    ),
    ...Array.from({ length: 22 }, (_, i) =>
      circle((i * 71) % cardWidth, (i * 37) % 100, 1 + (i % 3) * 0.6, '#F3E7CC', 'opacity="0.5"'),
    ),
  ),
  tile_state_img_switch_open: roomState(
    circle(48, 44, 28, glow('#FFE9A0D0', '#FFE08A00')),
    line('M48 0V18', '#FFFFFF', 2),
    path('M28 40Q30 18 48 18Q66 18 68 40Z', down('#FFFFFF', '#FFE9B8')),
    ellipse(48, 40, 20, 4, '#FFD97A'),
    path('M30 44L18 70H78L66 44Z', '#FFF1C0', 'opacity="0.4"'),
  ),
  tile_state_img_aqi_dirty: roomState(
    clouds(48, 34, 1.6, '#E8DEC9'),
    clouds(64, 46, 1.1, '#CFC2A8'),
    [18, 34, 52, 70].map((x, i) => circle(x, 58 + (i % 2) * 6, 3.2 - (i % 2), '#E8DEC9')).join(''),
  ),
  tile_state_img_hot: roomState(
    circle(50, 34, 34, glow('#FFF0B0B0', '#FFE08A00')),
    circle(50, 34, 16, '#FFE27A'),
    Array.from({ length: 10 }, (_, i) => {
      // Ten rays, 36° apart, around the sun's centre at 50, 34. They run from 21 to 28 away from
      // it, which leaves a gap round the disc of radius 16. If the sun moves, the centre has to
      // change here too.
      const a = (i / 10) * 2 * Math.PI
      const from = `${50 + Math.cos(a) * 21} ${34 + Math.sin(a) * 21}`
      return line(`M${from}L${50 + Math.cos(a) * 28} ${34 + Math.sin(a) * 28}`, '#FFE27A', 3.2)
    }).join(''),
  ),
  tile_state_img_cold: roomState(
    centred('snowflake', 42, 34, 52, { line: c.white, weight: 'bold' }),
    centred('snowflake', 76, 52, 24, { line: '#FFFFFFC0' }),
    circle(16, 14, 2.4, '#FFFFFFC0'),
    circle(72, 14, 3, '#FFFFFFC0'),
  ),
  tile_state_img_moon: roomState(
    circle(50, 34, 32, glow('#FFF3CE80', '#FFF3CE00')),
    path('M58 12A24 24 0 1 0 70 48A20 20 0 1 1 58 12Z', '#FFF0C2'),
    circle(78, 16, 2, c.white),
    circle(20, 20, 1.6, c.white),
    circle(84, 36, 1.4, c.white),
  ),
  tile_scvlist_safe_warning: shield('shield-warning', c.red),
  tile_scvlist_safe_right: shield('shield-check', c.green),
  tile_scvlist_safe_unsafe: shield('shield-slash', '#9AA6A1'),
  room_sort_icon: m.handle(),
  svc_icon_down: plain('caret-down', c.white, 20),
  svc_icon_close: plain('x', c.white, 22),
  svc_fullscreen: plain('corners-out', c.white, 22),
  subroom_unsl: m.notChosen(),
  room_sub_show: icon(
    32,
    20,
    rect(0, 0, 32, 20, '#FFFFFF38', 10),
    line('M11 8L16 13L21 8', c.white, 2.2),
  ),
  tile_sort_hide: disc('eye-slash', c.red, 22),
  tile_sort_unhide: disc('eye', c.green, 22),
  icon_home_vudavo: icon(
    28,
    28,
    centred('own:wallPanel', 14, 14, 27, { line: c.white, tone: '#FFFFFF40' }),
  ),
  tile_voc: reading('flask'),
  tile_co2: icon(
    22,
    22,
    centred('cloud', 11, 9.5, 21, { line: c.white, tone: '#FFFFFF55' }),
    line('M7 19.5H8.6M11 19.5H15', c.white, 1.6),
  ),
  tile_formald: reading('atom'),
  tile_icon_delete: disc('x', c.red, 20),
  icon_tile_add: disc('plus', c.green, 32),
  icon_cbTile_add: icon(
    40,
    40,
    rect(
      1,
      1,
      38,
      38,
      c.paleMint,
      11,
      'stroke="#9EDDBF" stroke-width="1.6" stroke-dasharray="4 3.4"',
    ),
    line('M20 13V27M13 20H27', c.green, 2.8),
  ),
  tile_icon_add: plain('plus', c.green, 24),
  icon_home_zuzezi: icon(
    28,
    28,
    centred('own:screenPanel', 14, 14, 27, { line: c.white, tone: '#FFFFFF40' }),
  ),
  home_lan_tip: icon(
    24,
    24,
    centred('own:localNetwork', 12, 12, 24, { line: c.orange, tone: '#FFE2B8' }),
  ),
  lan_tip_view: scene(
    220,
    145,
    backdrop(220, 145),
    at(
      62,
      124,
      0.44,
      phone(
        rect(0, 0, 100, 200, slant('#56C9D6', '#38D185'), 12) +
          centred('house', 50, 96, 60, { line: c.white, tone: '#FFFFFF55' }),
      ),
    ),
    line('M98 88H128', c.green, 4, 'stroke-dasharray="0.5 8"'),
    at(164, 122, 0.62, gatewayPuck()),
    faded(0.45, at(164, 76, 0.42, router())),
    line('M148 38L180 70', c.red, 4),
    ring(164, 54, 24, c.red, 4),
  ),
}
