/*
 * Draws the small marks, buttons and empty states used around devices and collects them in one
 * table. Most entries are a single symbol in a ready-made look; the helpers above the table cover
 * what needs its own geometry, such as signal strength, toolbar buttons and empty lists. Numbered
 * series are produced by `family` from one drawing function and spread into the table. Pictures
 * that appear under two keys are either built once and shared or built twice with the same
 * arguments, so a change to one of the latter has to be repeated.
 */
import * as c from '../palette'
import { chip, disc, plain, thing } from '../looks'
import * as m from '../marks'
import { blur, down } from '../paint'
import { family, icon, range, scene, type PictureTable } from '../picture'
import { at, circle, line, rect } from '../shapes'
import { centred } from '../symbols'
import { boxes } from '../parts/furniture'
import { backdrop, paper } from '../parts/spot'

/** Signal strength as four bars. `lit` of them are coloured: red, orange or green. */
const signalBars = (lit: number) => {
  // One bar is red, two are orange, three or four are green. With 0 the colour is red too, but no
  // bar uses it and all four stay grey.
  const colour = lit < 2 ? c.red : lit < 3 ? c.orange : c.green
  // Each bar starts 3.6 higher than the one before and is 3.6 taller, so they all stand on y = 18:
  // the first is 13 + 5, the last 2.2 + 15.8. Change both numbers together or the feet no longer
  // line up.
  return icon(
    24,
    20,
    ...[0, 1, 2, 3].map((i) =>
      rect(2 + i * 5.4, 13 - i * 3.6, 3.8, 5 + i * 3.6, i < lit ? colour : '#DCE3E0', 1.9),
    ),
  )
}

/**
 * The dot counts as the first level and is green whatever `lit` is; only the rest goes to the
 * arcs. So 1 shows the dot alone and 4 colours all three arcs.
 */
const wifiArcs = (lit: number) =>
  icon(
    24,
    20,
    ...[5.4, 10, 14.6].map((r, i) => {
      // Half the distance between the arc's ends, and also their height above y = 17. For a radius
      // of 10 it is 7.2, so the arc runs from (4.8, 9.8) to (19.2, 9.8). The factor makes each arc
      // about a quarter of a circle; above 1 the ends would be too far apart for the radius.
      const d = r * 0.72
      // The sweep flag 1 bends the arc upwards on its way from left to right; with 0 it would sag
      // towards the dot.
      return line(
        `M${12 - d} ${17 - d}A${r} ${r} 0 0 1 ${12 + d} ${17 - d}`,
        i < lit - 1 ? c.green : '#DCE3E0',
        2.4,
      )
    }),
    circle(12, 16.4, 1.9, c.green),
  )

/** Round button of a floating toolbar. */
const floatKey = (name: string, colour: string) =>
  icon(
    48,
    48,
    circle(24, 26, 20, '#1B3A30', `opacity="0.2" ${blur(2.4)}`),
    circle(24, 24, 21, c.white),
    centred(name, 24, 24, 25, { line: colour, weight: 'bold' }),
  )

/**
 * Extra shapes come after the boxes and so lie on top, like the green plus of
 * `icon_empty_devlist2`.
 */
const emptyShelf = (...more: string[]) =>
  scene(200, 150, backdrop(200, 150), at(100, 120, 1.05, boxes()), ...more)

/** Empty state of searches and lists. */
const noDevice = scene(
  200,
  150,
  backdrop(200, 150),
  paper(56, 30, 88, 88, 18),
  [0, 1, 2, 3]
    .map((i) =>
      rect(
        68 + (i % 2) * 34,
        42 + Math.floor(i / 2) * 34,
        29,
        29,
        i === 3 ? '#DDF6EA' : '#E9EFEC',
        8,
      ),
    )
    .join(''),
  circle(132, 104, 20, '#FFFFFFD0', `stroke="${c.ink}" stroke-width="5"`),
  line('M147 119L161 133', c.ink, 7.5),
  line('M123 101Q126 93 134 93', c.green, 3.4),
)

/**
 * Shared by `icon_offline` and `icon_svc_offline`, which therefore stay identical. Both colours
 * are given so that it looks grey and inactive.
 */
const offline = thing('link-break', 40, '#E3E8E6', '#A3ADA9')

/**
 * The two series of signal bars count differently: `icon_rss_` adds one to the number it receives,
 * while `icon_svcDetails_singal_` uses it as the number of bars. The same number thus shows one
 * bar more in the first.
 */
export const marks: PictureTable = {
  icon_devCheck: m.chosen(22),
  icon_fortify: disc('shield-check', c.green, 32, 'regular'),
  icon_withdrawal: disc('shield-slash', '#AEB8B4', 32, 'regular'),
  icon_devdetail_alarmlog: thing('clock-counter-clockwise', 28),
  icon_scene_bind: disc('pencil-simple', c.green, 20),
  icon_floatiFrame_next: floatKey('caret-right', c.ink),
  icon_floatiFrame_pre: floatKey('caret-left', c.ink),
  icon_floatiFrame_del: floatKey('trash', c.red),
  icon_checkScreen: disc('check', c.green, 16),
  icon_checkIcon: plain('check', c.green, 30),
  icon_smart_setSmart: floatKey('sparkle', c.green),
  icon_addDevice_sacn: plain('scan', c.white, 24),
  icon_offline: offline,
  icon_svc_collect: plain('star', c.amber, 24, 'fill'),
  icon_svc_unCollect: plain('star', '#BAC4C0', 24, 'regular'),
  icon_svcName_edit: plain('pencil-simple', c.green, 20),
  icon_devAdd_fail: scene(
    160,
    140,
    backdrop(160, 140, '#FFE5E1', '#FFF6F4'),
    circle(80, 70, 36, down('#FF8A80', '#F0473F')),
    line('M67 57L93 83M93 57L67 83', c.white, 7),
  ),
  icon_devAdd_success: scene(
    160,
    140,
    backdrop(160, 140),
    circle(80, 70, 36, down('#4FE0A4', '#1FB273')),
    line('M63 71L75 83L98 58', c.white, 7),
  ),
  icon_addDev_faild: disc('x', c.red, 28),
  icon_empty_devlist: emptyShelf(),
  icon_empty_devlist2: emptyShelf(
    circle(150, 40, 15, c.green),
    line('M150 33V47M143 40H157', c.white, 3.6),
  ),
  icon_svc_light: thing('lightbulb', 40, '#FFE08A'),
  ...family('icon_rss_', range(1, 4), (i) => signalBars(i + 1)),
  icon_svc_more: plain('dots-three', c.ink, 24),
  icon_svc_back: m.caret('left', c.ink, 2.2),
  icon_find_dev_tip: plain('question', '#A9B4B0', 18),
  ...family('icon_svcDetails_singal_', range(1, 5, 2), (i) => signalBars(i)),
  icon_change_mode: plain('swap', c.green, 24),
  icon_devDetail_backlight: thing('sun-dim', 28),
  icon_bind_scene: thing('sparkle', 28),
  icon_devDetail_more: plain('dots-three-circle', c.ink, 24, 'regular'),
  icon_svcDetail_find: thing('crosshair', 28),
  icon_smart_ul: m.notChosen(18),
  icon_smart_sl: m.chosen(18),
  icon_svc_bg: scene(
    100,
    100,
    rect(2, 2, 96, 96, down('#FFFFFF', '#F1F6F4'), 18, 'stroke="#E3EBE8" stroke-width="1.4"'),
  ),
  icon_notDevice: noDevice,
  icon_svc_offline: offline,
  icon_svcPopup_back: plain('caret-left', c.white, 22),
  icon_addDevice_line: icon(6, 2, rect(0, 0.5, 6, 1, '#DFE6E3')),
  addDevice_devIcon_bg: thing('squares-four', 60, '#DDF6EA', '#8B9691'),
  icon_svcPopup_arrow: plain('caret-down', c.white, 16, 'fill'),
  icon_dev_cipherText: plain('eye', c.grey, 22, 'regular'),
  icon_dev_plainText: plain('eye-slash', c.grey, 22, 'regular'),
  icon_select_ul: m.notChosen(18),
  icon_select_sl: m.chosen(18),
  icon_arrow: icon(60, 16, line('M4 8H54M47 2L55 8L47 14', c.green, 2.6)),
  icon_btn_hollowStar: plain('star', '#BAC4C0', 24, 'regular'),
  icon_btn_solidStar: plain('star', c.amber, 24, 'fill'),
  icon_add: disc('plus', c.green, 36),
  icon_header_add: plain('plus', c.white, 24),
  icon_monitor: plain('broadcast', c.white, 20),
  icon_device_share: thing('share-network', 28),
  icon_devList_add: plain('plus', c.ink, 24),
  icon_deviceIcon_infraredAdd: disc('plus', c.green, 28),
  icon_miniAdd: disc('plus', c.green, 28),
  icon_dev_normal: plain('power', c.green, 32, 'regular'),
  icon_dev_ring: plain('bell-ringing', c.green, 32, 'regular'),
  icon_dev_fire: plain('fire', c.green, 32, 'regular'),
  icon_lc_wifi_refresh: plain('arrow-clockwise', c.green, 20),
  ...family('icon_lc_wifi_signal_', range(1, 4), (i) => wifiArcs(i + 1)),
  icon_mini_line: icon(40, 2, rect(0, 0.5, 40, 1, '#FFFFFF', 0.5, 'opacity="0.6"')),
  icon_mini_tip: plain('info', c.orange, 18),
  icon_mini_clock: thing('alarm', 120),
  icon_Hue: chip('lightbulb-filament', c.violet, 75),
}
