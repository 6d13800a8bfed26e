/*
 * Draws the pictures for lamps, dimmers, locks, meters and alarms, and collects them in one table.
 * Small builders take a flag such as `on` or `enabled` and return a complete picture, so both
 * states share their geometry and differ in colours and extra layers. The table calls them while
 * the module loads, and some names deliberately receive equal drawings. Layers are painted in the
 * order of the arguments, which puts shadows and halos first.
 */
import * as c from '../palette'
import { plain } from '../looks'
import { blur, down, glow } from '../paint'
import { icon, scene, type Picture, type PictureTable } from '../picture'
import { at, circle, line, rect, ring } from '../shapes'
import { centred } from '../symbols'
import { stateFace } from '../parts/state'

/**
 * When the lamp is off, the halo and the rays become empty strings and add nothing, while the disc
 * and symbol keep their places. The halo fades from alpha B0 (176 / 255, about 0.69) to 0 within
 * the same yellow, so its edge doesn't shift in hue. It must come before the disc, or it would
 * tint it.
 */
const bigLamp = (on: boolean) =>
  scene(
    200,
    200,
    on ? circle(100, 100, 98, glow('#FFE08AB0', '#FFE08A00')) : '',
    circle(100, 100, 62, on ? '#FFF6DC' : '#F0F3F2'),
    centred(
      'lamp-pendant',
      100,
      92,
      96,
      on ? { line: '#E8A21E', tone: '#FFE08A' } : { line: '#A3ADA9', tone: '#DDE3E0' },
    ),
    on ? line('M72 140L64 156M100 144V162M128 140L136 156', '#F2B53A', 5) : '',
  )

/** Plus or minus button (61 × 61) beside or below a dial. */
const stepKey = (sign: 'plus' | 'minus', enabled: boolean) =>
  icon(
    61,
    61,
    circle(30.5, 32, 26, '#1B3A30', `opacity="0.16" ${blur(2.4)}`),
    circle(30.5, 30.5, 27, enabled ? c.white : '#F4F6F5'),
    centred(sign, 30.5, 30.5, 28, { line: enabled ? c.green : '#C5CCC9', weight: 'bold' }),
  )

/**
 * Has the same 61 × 61 size and radius of 27 as `stepKey`, but no shadow. The symbol stays white
 * in both states; only the ground changes.
 */
const switchKey = (on: boolean) =>
  icon(
    61,
    61,
    circle(30.5, 30.5, 27, on ? down('#3BD394', '#1FB273') : '#BDC6C2'),
    centred('power', 30.5, 30.5, 30, { line: c.white, weight: 'bold' }),
  )

/**
 * The state is shown by colour alone, so both pictures of a pair use the same symbol and size.
 */
const meter = (name: string, on: boolean) => plain(name, on ? c.green : '#A9B4B0', 26, 'regular')

/** White scale marks around a coloured disc. */
const scale: Picture = scene(
  175,
  175,
  ...Array.from({ length: 48 }, (_, i) => {
    // The 48 marks are 7.5° apart. Mark 0 is at three o'clock, and as y grows downwards in SVG,
    // the following ones run clockwise.
    const a = (i / 48) * 2 * Math.PI
    // Each fourth mark has a remainder of 0 and is a long one, from radius 75 to 83; the others
    // start at 79. That gives 12 long marks, which are also thicker and more opaque.
    const inner = i % 4 ? 79 : 75
    // 87.5 is half of the 175 wide scene. For mark 0 and radius 83 this gives "170.5 87.5".
    const point = (r: number) => `${87.5 + Math.cos(a) * r} ${87.5 + Math.sin(a) * r}`
    return line(
      `M${point(inner)}L${point(83)}`,
      c.white,
      i % 4 ? 1.2 : 2,
      `opacity="${i % 4 ? 0.5 : 0.85}"`,
    )
  }),
)

/**
 * `device_status_attempera_gray` takes only the body of the unlit lamp and puts it at scale 1 into
 * a new scene of the same size, so changes to `bigLamp` reach it too.
 */
export const lamps: PictureTable = {
  dev_light: bigLamp(true),
  dev_unlight: bigLamp(false),
  icon_lockOpen: stateFace('lock-simple-open', 'normal'),
  icon_lockClose: stateFace('lock-simple', 'normal'),
  dev_onoff_tap: switchKey(true),
  lightIntensity_bg: scene(
    140,
    140,
    circle(70, 70, 68, glow('#FFE9A8E0', '#FFE9A800')),
    circle(70, 70, 42, down('#FFF3C8', '#FFD977')),
    centred('sun', 70, 70, 50, { line: '#C98512', tone: '#FFFFFF90' }),
  ),
  lightIntensity_sl_dot: icon(26, 8, rect(0, 0, 26, 8, '#FFC13D', 4)),
  lightIntensity_unsl_dot: icon(26, 8, rect(0, 0, 26, 8, '#E3E8E6', 4)),
  dimming_close: switchKey(false),
  dimming_open: switchKey(true),
  dimming_tap_bar: icon(
    30,
    30,
    circle(15, 16, 11, '#1B3A30', `opacity="0.25" ${blur(1.6)}`),
    circle(15, 15, 12, c.white),
    circle(15, 15, 5, c.green),
  ),
  icon_elect_close: meter('chart-bar', false),
  icon_elect_open: meter('chart-bar', true),
  icon_power_close: meter('lightning', false),
  icon_power_open: meter('lightning', true),
  dev_bg_scale: scale,
  icon_add_not: stepKey('plus', false),
  icon_add_pre: stepKey('plus', true),
  icon_reduce_pre: stepKey('minus', true),
  icon_reduce_not: stepKey('minus', false),
  icon_dimming_choose_color: icon(
    20,
    20,
    circle(10, 10.6, 7.6, '#00000055', blur(1)),
    ring(10, 10, 7, c.white, 3.4),
    ring(10, 10, 9, '#00000030', 0.8),
  ),
  dev_svc_alarm: stateFace('siren', 'alarm'),
  dev_svc_normal: stateFace('shield', 'normal'),
  device_status_attempera_light: bigLamp(true),
  device_status_attempera_gray: scene(200, 200, at(0, 0, 1, bigLamp(false).body)),
}
