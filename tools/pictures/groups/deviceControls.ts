/*
 * Draws the pictures for controlling devices and collects them in one table. The helpers take a
 * symbol, a look or an offset and keep the geometry fixed, so the variants of a button or rack
 * line up when the app swaps them. The chart and the two curves take no parameters and are drawn
 * once, when the module loads. Helpers are constants too, so each must stand above the first
 * constant that is built by calling it. Within a picture, shapes are listed from back to front.
 */
import * as c from '../palette'
import { disc, plain, thing } from '../looks'
import { blur, down, slant } from '../paint'
import { icon, scene, type PictureTable } from '../picture'
import { circle, line, path, rect, text } from '../shapes'
import { centred } from '../symbols'
import { stateFace } from '../parts/state'
import { backdrop } from '../parts/spot'

/** Button in one of three states: ready (`default`), pressed (`drop`) or disabled (`not`). */
const heatKey = (name: string, look: 'default' | 'drop' | 'not') => {
  // Pressed is ready with its two colours swapped. Here `line` is the symbol's colour and hides
  // the imported `line` shape, which therefore can't be called inside this function. Each look has
  // both colours, so the `?? ''` fallbacks below would matter only for a shorter entry.
  const [ground, line] = {
    default: [c.white, c.green],
    drop: [c.green, c.white],
    not: ['#F1F4F3', '#C5CCC9'],
  }[look]
  // The shadow comes first so that the disc covers it. It is 1 unit smaller but sits 1.5 lower, so
  // its edge ends at 53.5, just below the disc's at 53, and the blur softens what shows.
  return icon(
    56,
    56,
    circle(28, 29.5, 24, '#1B3A30', `opacity="0.14" ${blur(2.2)}`),
    circle(28, 28, 25, ground ?? ''),
    centred(name, 28, 28, 28, { line: line ?? '', weight: 'bold' }),
  )
}

/**
 * One grid unit is 20, so three units and a margin of 6 on both sides fill the 72 of the icon.
 * Each cell shrinks by 1.2 per side to leave a gap: in `1_2` the left cell ends at 7.2 + 27.6 =
 * 34.8 and the right one starts at 37.2. The stroke takes 0.8 from each side of that gap.
 */
const layoutCell = (x: number, y: number, w: number, h: number) =>
  rect(
    6 + x * 20 + 1.2,
    6 + y * 20 + 1.2,
    w * 20 - 2.4,
    h * 20 - 2.4,
    '#BDEBD6',
    5,
    `stroke="${c.green}" stroke-width="1.6"`,
  )

/** Layout of a wall panel's page → its cells (x, y, width, height) on a grid of three by three. */
const layouts: Record<string, readonly (readonly [number, number, number, number])[]> = {
  '1_1': [[0, 0, 3, 3]],
  '1_2': [
    [0, 0, 1.5, 3],
    [1.5, 0, 1.5, 3],
  ],
  '1_3': [
    [0, 0, 1, 3],
    [1, 0, 1, 3],
    [2, 0, 1, 3],
  ],
  '2_1': [
    [0, 0, 3, 1.5],
    [0, 1.5, 3, 1.5],
  ],
  '2_2': [
    [0, 0, 1.5, 1.5],
    [1.5, 0, 1.5, 1.5],
    [0, 1.5, 1.5, 1.5],
    [1.5, 1.5, 1.5, 1.5],
  ],
  s_5: [
    [0, 0, 2, 2],
    [2, 0, 1, 1],
    [2, 1, 1, 1],
    [0, 2, 2, 1],
    [2, 2, 1, 1],
  ],
  s_6: [
    [0, 0, 2, 2],
    [2, 0, 1, 1],
    [2, 1, 1, 1],
    [0, 2, 1, 1],
    [1, 2, 1, 1],
    [2, 2, 1, 1],
  ],
  '3_3': Array.from({ length: 9 }, (_, i) => [i % 3, Math.floor(i / 3), 1, 1] as const),
}

/**
 * The key comes from the layout's code, so `s_5` becomes `icon_lumeo_s_5` and a new entry in
 * `layouts` needs no other change here. Avoid codes such as `add`: the table below spreads these
 * pictures first, and its own `icon_lumeo_add` would replace that one.
 */
const layoutPictures: PictureTable = Object.fromEntries(
  Object.entries(layouts).map(([code, cells]) => [
    `icon_lumeo_${code}`,
    icon(
      72,
      72,
      rect(1.5, 1.5, 69, 69, c.white, 12, 'stroke="#CFDAD6" stroke-width="1.6"'),
      ...cells.map((cell) => layoutCell(...cell)),
    ),
  ]),
)

/**
 * Grid lines end 1 unit before this edge. The time labels are spread between the axis and the
 * edge: `5s` is centred at about 170.8, and `10s` ends at 304 so that it isn't cut off.
 */
const gridWidth = 309
const gridHeight = 154.5
/**
 * Gives about 34.7. The level labels end 5 units to the left of it, so a smaller value leaves less
 * room for `100%`.
 */
const left = (gridWidth * 104) / 927
/**
 * Gives about 141.9. The five grid lines divide the height from 1 to here into steps of about
 * 35.2, and the strip below holds the time labels.
 */
const foot = (gridHeight * 542) / 590

/**
 * Empty chart with a level in % over a time in seconds. The app draws curves over it; the axes meet
 * at x = `left` and y = `foot`.
 */
const levelGrid = scene(
  gridWidth,
  gridHeight,
  ...[0, 1, 2, 3, 4].map((i) =>
    line(
      `M${left} ${1 + (i * (foot - 1)) / 4}H${gridWidth - 1}`,
      i === 4 ? '#A9B4B0' : '#E1E7E4',
      i === 4 ? 1.4 : 1,
    ),
  ),
  line(`M${left} 1V${foot}`, '#A9B4B0', 1.4),
  ...[100, 50, 0].map((level, i) =>
    text(left - 5, 9 + (i * (foot - 6)) / 2, `${level}%`, {
      size: 10,
      colour: '#8B9691',
      anchor: 'end',
    }),
  ),
  ...[0, 5, 10].map((time, i) =>
    text(left + 3 + (i * (gridWidth - left - 8)) / 2, gridHeight - 1.5, `${time}s`, {
      size: 9.5,
      colour: '#8B9691',
      anchor: i === 2 ? 'end' : 'middle',
    }),
  ),
)

/**
 * Two full waves, each 100 wide. Control points level with the crests and troughs keep the curve
 * flat there. The line turns at 1.5 and 118.5 because half its width of 3 would otherwise be cut
 * off at the edges. Appending `22` makes the fill about 13% opaque, which works only while
 * `c.green` is a colour of six hex digits.
 */
const breathing = scene(
  200,
  120,
  path('M0 119C30 119 30 1 50 1S70 119 100 119S130 1 150 1S170 119 200 119V120H0Z', `${c.green}22`),
  line(
    'M0 118.5C30 118.5 30 1.5 50 1.5S70 118.5 100 118.5S130 1.5 150 1.5S170 118.5 200 118.5',
    c.green,
    3,
  ),
)
/**
 * Same period as the wave above, but 50 units high and 50 low with upright edges. The line starts
 * at x = 1.5 and ends at 198.5 to keep its full width inside the picture.
 */
const flashing = scene(
  200,
  120,
  path('M0 120V2H50V118H100V2H150V118H200V120Z', `${c.green}22`),
  line('M1.5 118V1.5H50V118.5H100V1.5H150V118.5H198.5', c.green, 3),
)

const rackFace = (drop: number, arrow: string) => {
  // Height of the bar. The arms and clothes are measured from it, so one number moves the whole
  // rack: the clothes end at y + 48, which is 132 for the largest drop used, 46.
  const y = 38 + drop
  // The arms bend half way between the rail and the bar, at 32 for a drop of 0 and at 55 for 46,
  // while the knees keep their x. This makes them look folded or stretched. The arrow stays put,
  // to the right of the bar's end at 160.
  return scene(
    200,
    170,
    backdrop(200, 170),
    rect(46, 18, 108, 9, '#8B9691', 4.5),
    line(`M64 26L80 ${(26 + y) / 2}L64 ${y}M136 26L120 ${(26 + y) / 2}L136 ${y}`, '#A9B4B0', 3.4),
    line(`M40 ${y}H160`, c.ink, 5),
    path(`M66 ${y + 2}l-13 9l6 11l7 -4v30h22v-30l7 4l6 -11l-13 -9q-11 7 -22 0z`, '#7FD6AF'),
    path(`M112 ${y + 2}h30v46l-8 -5l-7 5l-7 -5l-8 5z`, '#FFD98B'),
    centred(arrow, 178, 86, 26, { line: c.green, weight: 'bold' }),
  )
}

/**
 * Keeps the symbols of the floor heating rows at one size.
 */
const heatRow = (name: string) => thing(name, 28)

/**
 * The power key uses the looks of `heatKey` differently from plus and minus: `not` is its resting
 * look when off, `drop` its resting look when on, and `default` the pressed look for both. White
 * symbols drawn with `plain` rely on the app to put a colour behind them.
 */
export const controls: PictureTable = {
  // Curtains
  icon_curtain_open: plain('own:curtain', c.green, 40, 'regular'),
  icon_curtain_pause: plain('pause', c.green, 40, 'regular'),
  icon_curtain_close: plain('own:curtainClosed', c.green, 40, 'regular'),
  icon_curtain_thumb: icon(
    30,
    30,
    circle(15, 16.4, 11, '#1B3A30', `opacity="0.3" ${blur(1.7)}`),
    circle(15, 15, 12, c.white),
    line('M12 11V19M15 11V19M18 11V19', c.green, 1.6),
  ),
  icon_curtain_btn_bg: scene(
    120,
    120,
    circle(60, 63, 50, '#1B3A30', `opacity="0.16" ${blur(4)}`),
    circle(60, 60, 54, down('#FFFFFF', '#EAF7F1')),
    circle(60, 60, 46, c.white),
  ),
  // Floor heating
  icon_floorHeat_temp: heatRow('thermometer-simple'),
  icon_floorHeat_systemSet: heatRow('gear-six'),
  icon_floorHeat_dorp: heatRow('caret-circle-down'),
  icon_floorHeat_openTime: heatRow('clock'),
  icon_floorHeat_overTemp: heatRow('thermometer-hot'),
  icon_floorHeat_reset: heatRow('arrow-counter-clockwise'),
  icon_floorHeat_backLash: heatRow('arrows-out-line-vertical'),
  icon_floorHeat_alarm: heatRow('warning'),
  icon_floorHeat_add_default: heatKey('plus', 'default'),
  icon_floorHeat_add_drop: heatKey('plus', 'drop'),
  icon_floorHeat_add_not: heatKey('plus', 'not'),
  icon_floorHeat_off_default: heatKey('power', 'not'),
  icon_floorHeat_off_drop: heatKey('power', 'default'),
  icon_floorHeat_on_default: heatKey('power', 'drop'),
  icon_floorHeat_on_drop: heatKey('power', 'default'),
  icon_floorHeat_reduce_default: heatKey('minus', 'default'),
  icon_floorHeat_reduce_drop: heatKey('minus', 'drop'),
  icon_floorHeat_reduce_not: heatKey('minus', 'not'),
  icon_floorHeat_bg: scene(
    240,
    240,
    circle(120, 120, 118, '#FFF1DD'),
    circle(120, 120, 96, '#FFE3BB'),
    circle(120, 120, 74, down('#FFFFFF', '#FFF6E8')),
  ),
  // Switches and sockets: white on a coloured button
  icon_devIcon_power: plain('power', c.white, 48, 'regular'),
  icon_onoff_img: plain('power', c.white, 60, 'regular'),
  icon_socket_img: icon(
    60,
    60,
    centred('own:socket', 30, 30, 56, { line: c.white, tone: '#FFFFFF30' }),
  ),
  ic_insert_card_on: icon(
    72,
    72,
    centred('own:keyCard', 36, 36, 66, { line: c.green, tone: '#BDEBD6' }),
  ),
  ic_insert_card_off: icon(
    72,
    72,
    centred('own:keySlot', 36, 36, 66, { line: '#A3ADA9', tone: '#E9EDEB' }),
  ),
  icon_dimming_up: plain('sun', c.green, 24),
  icon_dimming_drop: plain('sun-dim', c.grey, 24),
  icon_dimming_open: disc('power', c.green, 61, 'regular'),
  icon_dimming_close: disc('power', '#BDC6C2', 61, 'regular'),
  icon_dimming_coordinate: levelGrid,
  icon_dimming_breathe: breathing,
  icon_dimming_flashing: flashing,
  icon_dimming_light: plain('lightbulb', c.white, 44, 'regular'),
  icon_dimming_addMode: plain('plus-circle', c.green, 20),
  // Infrared
  icon_infrared_high: plain('gauge', c.green, 28, 'regular'),
  icon_infrared_normal: plain('gauge', c.grey, 28, 'regular'),
  icon_infrared_add: plain('plus', c.green, 28),
  icon_infrared_learn: thing('own:infrared', 120),
  icon_infrared_ul: plain('own:remote', '#A3ADA9', 28, 'regular'),
  icon_infrared_sl: plain('own:remote', c.green, 28, 'regular'),
  icon_infrared_oneByOne: thing('list-checks', 90),
  icon_infrared_OnceMatch: thing('magic-wand', 90),
  icon_infrared_OnceMatch_bg: scene(
    335,
    120,
    rect(0, 0, 335, 120, slant('#DDF6EA', '#F4FCF8'), 14),
    circle(300, 20, 60, c.green, 'opacity="0.08"'),
  ),
  ic_tv_power: plain('power', c.red, 44),
  ic_tv_input: plain('sign-in', c.ink, 28),
  ic_tv_home: plain('house', c.ink, 28),
  ic_tv_vol_up: plain('speaker-simple-high', c.ink, 28),
  ic_tv_vol_down: plain('speaker-simple-low', c.ink, 28),
  ic_tv_back: plain('arrow-u-up-left', c.ink, 28),
  ic_tv_channel_up: plain('caret-up', c.ink, 28),
  ic_tv_channel_down: plain('caret-down', c.ink, 28),
  // Wall panels
  ...layoutPictures,
  icon_lumeo_add: disc('plus', c.green, 36),
  icon_lumeo_delete: disc('x', c.red, 20),
  icon_lumeo_sort: plain('arrows-down-up', c.white, 24),
  icon_lumeo_sort_1: plain('arrows-down-up', c.green, 24),
  icon_lumeo_bg: scene(
    300,
    300,
    rect(0, 0, 300, 300, '#222C29', 26),
    rect(6, 6, 288, 288, slant('#41524C', '#222C29'), 21),
    circle(250, 40, 120, '#FFFFFF', 'opacity="0.04"'),
  ),
  // Presence and drying rack
  icon_presence_unmanned: stateFace('armchair', 'normal', 200, 'minus'),
  icon_predence_slight_fretting: stateFace('person-simple-walk', 'normal', 200, 'wave-sine'),
  icon_presence_breathe: stateFace('person', 'normal', 200, 'wind'),
  icon_presence_move_drastically: stateFace('person-simple-run', 'normal', 200, 'lightning'),
  icon_presence_offline: stateFace('own:presence', 'offline'),
  icon_dryRack_up: rackFace(0, 'caret-double-up'),
  icon_dryRack_mid: rackFace(22, 'arrows-down-up'),
  icon_dryRack_down: rackFace(46, 'caret-double-down'),
}
