/*
 * Draws the pictures that guide someone through adding, connecting or resetting a device. Helpers
 * supply the ground, router, list or room and receive the device as finished markup, so one layout
 * serves several devices. Positions are absolute within each picture, so whatever points at a
 * device has to move along with it. Only the wall panel guides contain sentences to translate and
 * are drawn per language; other `_en` keys refer to an existing picture through `sameAs`.
 */
import * as c from '../palette'
import { down, slant } from '../paint'
import { scene, type PictureTable } from '../picture'
import { at, circle, line, rect, text } from '../shapes'
import { centred } from '../symbols'
import * as d from '../parts/device'
import { washer } from '../parts/fixtures'
import { blinking, guidePicture, pressing, withRouter } from '../parts/guide'
import { signal } from '../parts/house'
import { floorLine, roomWidth } from '../parts/room'
import { paper } from '../parts/spot'
import { drawRoom } from '../parts/rooms'

/**
 * Keys of `panelSteps`, whose type demands words for every language listed here. The pictures
 * themselves are not derived from it: a new language also needs its own entries in `addingGuides`.
 */
type Language = 'cn' | 'en'

/**
 * `x` and `y` are the centre of the numbered disc. Text is placed by its baseline, so the digit is
 * shifted down by 4.4 to look centred. The words start 7 units beyond the disc's edge.
 */
const step = (x: number, y: number, number: number, words: string) =>
  circle(x, y, 10, c.green) +
  text(x, y + 4.4, String(number), { size: 12, colour: c.white, weight: 700 }) +
  text(x + 17, y + 5, words, { size: 14, colour: c.ink, anchor: 'start' })

/**
 * The words must be short, as nothing here wraps or shrinks them. Steps are 98 apart, which leaves
 * 71 units between the start of one text and the next disc, for example from 47 to 118.
 */
const panelSteps: Record<Language, readonly [string, string, string]> = {
  cn: ['进入设置', '打开网络', '扫码添加'],
  en: ['Settings', 'Network', 'Scan code'],
}

/** Three steps that prepare a wall panel. */
const panelGuide = (panel: string, x: number, language: Language) =>
  scene(
    335,
    230,
    rect(0, 0, 335, 230, slant('#DDF6EA', '#F4FCF8'), 16),
    at(x, 144, 1, panel),
    at(
      278,
      148,
      0.5,
      d.phone(
        rect(0, 0, 100, 200, '#F3F7F5', 12) + centred('qr-code', 50, 96, 76, { line: c.ink }),
      ),
    ),
    paper(14, 164, 307, 50, 12),
    ...panelSteps[language].map((words, i) => step(30 + i * 98, 189, i + 1, words)),
  )

/**
 * Stands for the SSID of a camera's hotspot, which differs between cameras: a camera symbol and a
 * bar.
 */
const cameraName = (y: number) =>
  centred('security-camera', 108, y + 15, 21, { line: '#14895B', weight: 'bold' }) +
  rect(126, y + 12, 70, 6, '#8FDDB9', 3)

/**
 * Widths of the grey bars that stand for the names of other Wi-Fi networks. Real names would have
 * to be translated. The first width isn't used, as the first row shows the camera's hotspot.
 */
const otherNames = [0, 84, 56]

/** The phone's list of networks, with the camera's hotspot marked. */
const hotSpot = (device: string) => {
  // Index 0 is the camera's row and gets the green ground, the camera's name and the tick; the
  // others get grey bars and a Wi-Fi symbol. The camera's row therefore has to stay first.
  const rows = otherNames.map((length, i) => {
    // Rows are 30 high with gaps of 6. They start at 74, 110 and 146, so the last ends at 176,
    // within the sheet that ends at 194.
    const y = 74 + i * 36
    return (
      rect(84, y, 182, 30, i ? '#F4F7F6' : '#DDF6EA', 8) +
      (i ? rect(98, y + 12, length, 6, '#CBD5D0', 3) : cameraName(y)) +
      centred(i ? 'wifi-high' : 'check', 250, y + 15, 18, {
        line: i ? '#B4BEBA' : c.green,
        weight: 'bold',
      })
    )
  })
  // The device and the hand follow the rows so that they lie in front of them. The hand's box
  // starts at y = 94, inside the first row, which ends at 104; moving the rows means moving the
  // hand too.
  return scene(
    350,
    210,
    rect(0, 0, 350, 210, slant('#DDF6EA', '#F4FCF8'), 16),
    paper(72, 24, 206, 170, 18),
    centred('wifi-high', 175, 50, 30, { line: c.ink, weight: 'bold' }),
    ...rows,
    device,
    centred('hand-pointing', 226, 118, 48, { line: c.ink, tone: c.white }),
  )
}

/**
 * Placed for the canvas of `hotSpot`: x = 36 is the middle of the space left of the list, which
 * starts at 72.
 */
const indoor = at(36, 184, 0.62, d.cameraHead())
const outdoor = at(38, 184, 0.56, d.cameraBullet())

/** A room against the light, as the camera shows it with and without backlight correction. */
const backlight = (corrected: boolean) => {
  // Fits the room's full width into the 335 units of the picture.
  const scale = 335 / roomWidth
  // Without correction, a dark veil covers the whole room and the bright area is painted over it.
  // In the other order the veil would dull the white and lose the contrast. That area has fixed
  // coordinates, so it must be adjusted whenever the room's scale or offset changes.
  return scene(
    335,
    150,
    at(0, -floorLine * 0.22, scale, drawRoom(1, 'day')),
    corrected
      ? ''
      : rect(0, 0, 335, 150, '#141C22', 0, 'opacity="0.62"') +
          rect(69, 5, 103, 74, down('#FFFFFF', '#FFFFFFB0'), 2),
  )
}

/**
 * Extra shapes use the picture's coordinates, not the device's. `pressing(150, 112)` below, for
 * example, is aimed at the box as placed here.
 */
const bridge = (...more: string[]) => guidePicture(at(150, 172, 1.36, d.bridgeBox()), ...more)
const mini = (...more: string[]) => guidePicture(at(120, 158, 1.24, d.gatewayPuck()), ...more)

/**
 * The code and the text share x = 237, the middle of the label, which runs from 196 to 278.
 */
const labelled = mini(
  paper(196, 78, 82, 74, 10),
  centred('qr-code', 237, 108, 48, { line: c.ink }),
  text(237, 146, 'SN 0A12', { size: 10, colour: '#7D8A85' }),
)

/**
 * A smaller relative of `hotSpot`: rows are 26 apart, and the bars are cut to 70% to fit, so 84
 * becomes 58.8. Here too, index 0 is the device's own network, shown as text instead of a bar.
 */
const miniWifi = guidePicture(
  at(74, 150, 0.82, d.gatewayPuck()),
  at(74, 112, 0.7, signal()),
  line('M126 134H152', c.green, 4, 'stroke-dasharray="0.5 8"'),
  paper(164, 40, 112, 118, 14),
  centred('wifi-high', 220, 60, 24, { line: c.ink, weight: 'bold' }),
  ...otherNames.map(
    (length, i) =>
      rect(172, 76 + i * 26, 96, 21, i ? '#F4F7F6' : '#DDF6EA', 6) +
      (i
        ? rect(180, 84 + i * 26, length * 0.7, 5, '#CBD5D0', 2.5)
        : text(180, 90.5, 'Mini_XXXXXX', {
            size: 10.5,
            colour: '#14895B',
            weight: 700,
            anchor: 'start',
          })),
  ),
)

/** Setup picture: a device connects to the router. */
const joining = (device: string) =>
  guidePicture(
    withRouter(92, 156),
    line('M142 130H176', c.green, 4, 'stroke-dasharray="0.5 8"'),
    device,
  )

/** Symbol for resetting a device: a hand presses a round arrow. */
const resetting = (x: number, y: number) =>
  circle(x, y, 34, c.white) +
  centred('arrow-counter-clockwise', x, y, 44, { line: c.ink, weight: 'bold' }) +
  centred('hand-pointing', x + 30, y + 40, 52, { line: c.ink, tone: c.white })

/**
 * A `sameAs` value is the key of another picture, so renaming that key means changing the
 * reference as well.
 */
export const addingGuides: PictureTable = {
  icon_camera_wifi_config: joining(at(220, 164, 0.92, d.cameraHead())),
  icon_doorbell_wifi_config: joining(at(220, 164, 0.92, d.bellCamera())),
  icon_infrared_wifi_config: joining(at(222, 154, 0.92, d.irPuck())),
  icon_appliance_wifi_config: joining(at(222, 164, 1.3, washer())),
  icon_gwadd_bg: scene(
    335,
    160,
    rect(0, 0, 335, 160, slant('#3CCF9A', '#1A9E83'), 16),
    circle(290, 30, 90, c.white, 'opacity="0.1"'),
    at(168, 122, 1.05, d.gatewayPuck()),
    at(168, 82, 0.9, signal(c.white)),
  ),
  icon_eques_addDesc: guidePicture(
    at(112, 176, 1.24, d.bellCamera()),
    pressing(112, 138),
    at(224, 150, 0.8, d.gatewayPuck()),
  ),
  icon_mini_wifi: miniWifi,
  icon_mini_wifi_en: { sameAs: 'icon_mini_wifi' },
  icon_mini_sn: labelled,
  icon_mini_add: mini(
    blinking(120, 118),
    line('M182 150Q222 164 236 128V108', '#8B9691', 5),
    centred('plug', 236, 88, 46, { line: c.ink, tone: '#BDEBD6' }),
  ),
  icon_mini_reset_add: mini(pressing(132, 122), blinking(120, 118, c.orange)),
  icon_vudavo_bg: scene(
    375,
    300,
    rect(0, 0, 375, 300, slant('#E3F7EE', '#BDEBD6')),
    circle(188, 150, 130, c.white, 'opacity="0.5"'),
    at(188, 236, 1.6, d.panelS()),
  ),
  icon_lc_linkWifiTip: hotSpot(indoor),
  icon_lc_linkWifiTip_en: { sameAs: 'icon_lc_linkWifiTip' },
  icon_lc_out_lilinkWifiTip: hotSpot(outdoor),
  icon_lc_out_lilinkWifiTip_en: { sameAs: 'icon_lc_out_lilinkWifiTip' },
  icon_hue_bridge: scene(64, 64, at(32, 58, 0.62, d.bridgeBox())),
  icon_hue_sn: bridge(
    at(236, 168, 0.82, d.bulb()),
    line('M206 128H216', c.green, 4, 'stroke-dasharray="0.5 8"'),
  ),
  icon_hue_sn_1: bridge(pressing(150, 112)),
  icon_camera_wideDynamic_normal: backlight(false),
  icon_camera_wideDynamic: backlight(true),
  icon_gwq48_add_guide_cn: panelGuide(d.panelS(), 110, 'cn'),
  icon_gwq48_add_guide_en: panelGuide(d.panelS(), 110, 'en'),
  icon_gwq48_reset: scene(184, 184, at(92, 160, 1.3, d.panelS()), resetting(92, 90)),
  icon_lmx_reset: scene(249, 128, at(124, 122, 1.04, d.panelX()), resetting(124, 64)),
  icon_lmd_add_guide_cn: panelGuide(d.panelD(), 110, 'cn'),
  icon_lmd_add_guide_en: panelGuide(d.panelD(), 110, 'en'),
  icon_lmx_add_guide_cn: panelGuide(d.panelX(), 116, 'cn'),
  icon_lmx_add_guide_en: panelGuide(d.panelX(), 116, 'en'),
}
