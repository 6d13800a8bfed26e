import * as c from '../palette'
import { plain } from '../looks'
import { blur, down } from '../paint'
import { icon, family, range, scene, type PictureTable } from '../picture'
import { at, circle, path, rect } from '../shapes'
import { centred } from '../symbols'
import { cameraHead } from '../parts/device'
import { directionPad } from '../parts/pad'
import { roomWidth, type Light } from '../parts/room'
import { backdrop, paper } from '../parts/spot'
import { drawRoom } from '../parts/rooms'

const colours = {
  gray: { line: '#B4BEBA', tone: '#E9EDEB', ground: '#F1F4F3' },
  green: { line: c.green, tone: '#BDEBD6', ground: '#E6F8F0' },
  yellow: { line: '#E8970E', tone: '#FFE08A', ground: '#FFF3D6' },
}

/**
 * Button of the camera panel: grey if disabled, green if ready, yellow if switched on. It is drawn
 * in the size of the largest one, the microphone button of a call; the app shows the others
 * smaller.
 */
const control = (name: string, colour: keyof typeof colours) =>
  icon(
    68,
    68,
    circle(34, 34, 33.3, colours[colour].ground),
    centred(name, 34, 34, 41, colours[colour]),
  )

const controls: Record<string, readonly [symbol: string, ...states: (keyof typeof colours)[]]> = {
  aiCamera_alarm: ['bell-ringing', 'green', 'gray'],
  aiCamera_capture: ['camera', 'green', 'gray'],
  aiCamera_whiteLight: ['flashlight', 'gray', 'yellow', 'green'],
  aiCamera_alarmWhistle: ['siren', 'gray', 'yellow', 'green'],
  aiCamera_replay: ['film-strip', 'green', 'gray'],
  aiCamera_sound_close: ['speaker-slash', 'green', 'gray'],
  aiCamera_sound_open: ['speaker-high', 'green', 'gray'],
  aiCamera_talk: ['microphone', 'green', 'gray'],
  aiCamera_alarm_light: ['own:flashingLight', 'gray', 'green'],
  svc_88_open: ['door-open', 'green', 'gray'],
}

const controlPictures: PictureTable = Object.fromEntries(
  Object.entries(controls).flatMap(([name, [symbol, ...states]]) =>
    states.map((state) => [`${name}_${state}`, control(symbol, state)]),
  ),
)

/** White icons over the camera's picture. */
const overlay = (name: string, size: number) => plain(name, c.white, size, 'regular')

const play = (size: number, name: string) =>
  icon(
    size,
    size,
    circle(size / 2, size / 2, size * 0.48, '#00000066'),
    centred(name, size / 2, size / 2, size * 0.5, { line: c.white, weight: 'fill' }),
  )

const covers: readonly (readonly [room: number, light: Light])[] = [
  [1, 'day'],
  [15, 'day'],
  [17, 'day'],
  [2, 'night'],
  [14, 'day'],
  [12, 'day'],
  [19, 'day'],
  [1, 'night'],
  [7, 'day'],
  [16, 'night'],
  [18, 'day'],
]

/** Sample pictures of a camera in the corner of a room. */
const cover = (index: number) => {
  const [number, light] = covers[index] ?? [1, 'day']
  return scene(
    160,
    90,
    at(0, -12, 160 / roomWidth, drawRoom(number, light)),
    rect(0, 58, 160, 32, down('#00000000', '#00000066')),
    circle(11, 11, 3.2, c.red),
    rect(17, 8.6, 16, 4.8, '#FFFFFFD0', 2.4),
  )
}

export const cameraControls: PictureTable = {
  aiCamera_yuntai_normal_green: directionPad({ active: true }),
  aiCamera_yuntai_normal_gray: directionPad({ active: false }),
  aiCamera_yuntai_top: directionPad({ active: true, pressed: 'top' }),
  aiCamera_yuntai_bottom: directionPad({ active: true, pressed: 'bottom' }),
  aiCamera_yuntai_left: directionPad({ active: true, pressed: 'left' }),
  aiCamera_yuntai_right: directionPad({ active: true, pressed: 'right' }),
  ...controlPictures,
  aiCamera_fullScreen: overlay('corners-out', 28),
  aiCamera_exit_fullScreen: overlay('corners-in', 28),
  aiCamera_lens_cover: control('eye-slash', 'green'),
  aiCamera_replay_pause_l: play(60, 'pause'),
  aiCamera_replay_play_l: play(60, 'play'),
  aiCamera_replay_pause_s: play(32, 'pause'),
  aiCamera_connect_status_0: overlay('circle-notch', 44),
  aiCamera_connect_status_1: overlay('arrow-clockwise', 44),
  aiCamera_connect_status_3: overlay('wifi-slash', 44),
  aiCamera_connect_status_4: overlay('eye-slash', 44),
  aiCamera_switch_view: icon(
    44,
    44,
    circle(22, 23, 18, '#1B3A30', `opacity="0.2" ${blur(2)}`),
    circle(22, 22, 19, c.white),
    centred('arrows-left-right', 22, 22, 24, { line: c.green, weight: 'bold' }),
  ),
  ...family('camera_record_cover_', range(1, 11), cover),
  camera_no_record_bg: scene(
    200,
    150,
    backdrop(200, 150),
    paper(46, 34, 108, 74, 12),
    rect(54, 42, 92, 58, '#E6F5EE', 7),
    path(
      'M92 58L114 71L92 84Z',
      '#8FDDB9',
      'stroke="#8FDDB9" stroke-width="5" stroke-linejoin="round"',
    ),
    at(152, 130, 0.5, cameraHead('#C3CFCB')),
  ),
}
