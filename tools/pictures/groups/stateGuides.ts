/*
 * Builds the illustrations of the setup guides as a table from picture name to picture. Devices
 * come from `parts/device` as SVG strings with their origin at the bottom centre; `at` places and
 * scales them, and `guidePicture` or `scene` assembles the layers. Blinking lights are separate
 * layers in picture coordinates, so they don't follow a device that is moved or rescaled. The lamp
 * colour is also given twice where it differs from the default, once to the device and once to
 * `blinking`.
 */
import * as c from '../palette'
import { down, slant } from '../paint'
import { photo, scene, type PictureTable } from '../picture'
import { at, circle, line, rect } from '../shapes'
import { centred } from '../symbols'
import * as d from '../parts/device'
import { signal } from '../parts/house'
import { blinking, cable, guidePicture, pressing, withPhone, withRouter } from '../parts/guide'
import { backdrop } from '../parts/spot'

/**
 * The device and the pressing mark have fixed places, whatever device is passed in. A new device
 * therefore has to suit a mark at (150, 130) when drawn at scale 1.2 from (132, 166).
 */
const reset = (device: string) => guidePicture(at(132, 166, 1.2, device), pressing(150, 130))

/** A repeater that extends the wireless signal. */
const relay = photo(
  355,
  131,
  rect(0, 0, 355, 131, slant('#E3F7EE', '#F6FBF9')),
  at(62, 104, 0.6, d.gatewayPuck()),
  line('M106 84H146M210 84H250', c.green, 4, 'stroke-dasharray="0.5 9"'),
  rect(156, 46, 44, 58, c.white, 12, 'stroke="#C3CFCB" stroke-width="1"'),
  circle(178, 92, 3.4, c.green),
  at(178, 74, 0.42, signal()),
  at(292, 104, 0.9, d.bulb()),
)

/**
 * Find the position of a light by scaling its place in the device and adding the device's origin.
 * For `cameraBullet` at (108, 170) with scale 1.22, the eye at (18, -58) lands at 108 + 22 = 130
 * and 170 - 70.8 = 99, hence `blinking(130, 99)`. An entry with `sameAs` names another key of this
 * table instead of drawing the picture again, so renaming that key means changing both.
 */
export const guides: PictureTable = {
  svc_48_instructions_img: relay,
  camera_config_wifi_bg1: guidePicture(
    at(112, 168, 1.16, d.cameraHead()),
    blinking(112, 66),
    withPhone(),
  ),
  camera_config_wifi_bg2: reset(d.cameraHead(c.orange)),
  camera_config_wifi_bg3: guidePicture(
    at(86, 158, 1, d.cameraHead()),
    cable('M124 152Q150 186 180 168T214 152'),
    withRouter(),
  ),
  dev_infrared_openLearn: guidePicture(
    `<g transform="rotate(-24 96 110)">${rect(76, 44, 42, 122, down('#46554F', '#28332F'), 16)}${circle(97, 66, 8, c.red)}${[90, 106, 122].map((y) => [87, 97, 107].map((x) => circle(x, y, 3, '#FFFFFF90')).join('')).join('')}</g>`,
    line('M126 96Q160 84 184 108', c.green, 4, 'stroke-dasharray="0.5 9"'),
    at(216, 154, 0.94, d.irPuck()),
  ),
  svc_57_img_1: guidePicture(at(150, 168, 1.24, d.panelS())),
  svc_57_img_2: guidePicture(at(150, 164, 1.2, d.panelX())),
  camera_config_wifi_KX62_bg1: guidePicture(
    at(112, 168, 1.26, d.cameraCube()),
    blinking(112, 138),
    withPhone(),
  ),
  camera_config_wifi_KX62_bg2: reset(d.cameraCube(c.orange)),
  camera_config_wifi_KX64_bg1: guidePicture(
    at(108, 170, 1.22, d.cameraBullet()),
    blinking(130, 99),
    withPhone(),
  ),
  camera_config_wifi_KX64_bg2: reset(d.cameraBullet(c.orange)),
  camera_config_wifi_DHEM01_bg1: guidePicture(
    at(112, 172, 1.16, d.bellCamera()),
    blinking(112, 137),
    withPhone(),
  ),
  camera_config_wifi_KX62_add_bg1: { sameAs: 'camera_config_wifi_KX62_bg2' },
  thermostat_unset: scene(
    220,
    165,
    backdrop(220, 165),
    circle(110, 82, 52, c.white),
    line('M75 112A46 46 0 1 1 145 112', '#CFE7DD', 9),
    centred('wrench', 110, 82, 46, { line: c.green, tone: '#BDEBD6' }),
  ),
  hs_music_add_bg1: guidePicture(at(102, 166, 1.24, d.speaker()), blinking(102, 67), withPhone()),
  hs_music_icon: scene(80, 80, at(40, 76, 0.8, d.speaker())),
  camera_config_wifi_XM01_bg1: guidePicture(
    at(104, 168, 1.16, d.cameraHead(c.blue)),
    blinking(104, 66, c.blue),
    withRouter(),
  ),
  camera_config_wifi_XM02_bg1: guidePicture(
    at(104, 170, 1.16, d.cameraBullet(c.blue)),
    blinking(125, 103, c.blue),
    withRouter(240, 166),
  ),
  yaokan_config_wifi_bg: guidePicture(
    at(106, 150, 1.2, d.irPuck()),
    blinking(106, 122),
    withPhone(),
  ),
}
