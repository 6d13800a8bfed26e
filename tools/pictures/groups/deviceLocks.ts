import * as c from '../palette'
import { chip, disc, plain, thing } from '../looks'
import { down } from '../paint'
import { icon, scene, type PictureTable } from '../picture'
import { at, circle, rect } from '../shapes'
import { centred } from '../symbols'
import { bellCamera, cameraHead } from '../parts/device'
import { frontDoor } from '../parts/fixtures'
import { plant } from '../parts/furniture'
import { stateFace } from '../parts/state'

/** Background of the animated lock: an empty disc with a halo. */
const lockGround = (...more: string[]) =>
  scene(
    200,
    200,
    circle(100, 100, 92, c.green, 'opacity="0.08"'),
    circle(100, 100, 76, c.green, 'opacity="0.12"'),
    circle(100, 100, 60, down('#FFFFFF', '#EFFAF5')),
    ...more,
  )

/**
 * Message code of a lock's event → its symbol. Green stands for normal use, orange for a notice,
 * red for danger, grey for the network.
 */
const events: Record<string, readonly [symbol: string, colour: string]> = {
  '0103032': ['lock-key', c.green],
  '0103022': ['lock-key-open', c.orange],
  '010072': ['lock-simple-open', c.green],
  '010101': ['lock-laminated', c.orange],
  '010111': ['hammer', c.red],
  '010121': ['door-open', c.orange],
  '010122': ['door', c.green],
  '010132': ['door-open', c.green],
  '010141': ['bell-ringing', c.blue],
  '010142': ['password', c.red],
  '010151': ['person', c.orange],
  '010161': ['warning', c.red],
  '010191': ['sign-out', '#8B9691'],
  '010201': ['trash', '#8B9691'],
  '010232': ['wifi-high', c.green],
  '010242': ['wifi-slash', '#8B9691'],
  '010252': ['device-mobile', c.green],
}

const eventPictures: PictureTable = Object.fromEntries(
  Object.entries(events).map(([code, [symbol, colour]]) => [
    `icon_lock_${code}`,
    chip(symbol, colour, 36),
  ]),
)

const keyKinds = {
  card: 'cardholder',
  finger: 'fingerprint',
  pass: 'password',
  frictionRidge: 'hand-palm',
  face: 'scan-smiley',
}

const camera = (name: string) => plain(name, c.white, 28, 'regular')

const callKey = (name: string, from: string, to: string) =>
  icon(
    62,
    62,
    circle(31, 31, 30.5, down(from, to)),
    centred(name, 31, 31, 34, { line: c.white, weight: 'fill' }),
  )

/** Placeholder that is shown until the door camera's picture has loaded. */
const doorstep = scene(
  375,
  812,
  rect(0, 0, 375, 812, down('#2E3A5C', '#58708C')),
  circle(188, 300, 260, '#FFE3A6', 'opacity="0.06"'),
  circle(188, 300, 170, '#FFE3A6', 'opacity="0.07"'),
  rect(0, 600, 375, 212, '#394B5E'),
  at(188, 604, 2.5, frontDoor()),
  at(54, 616, 1.7, plant()),
  at(318, 616, 1.7, plant()),
  at(300, 470, 0.62, bellCamera()),
  rect(0, 0, 375, 812, '#141C2E', 0, 'opacity="0.42"'),
)

export const locks: PictureTable = {
  icon_lock_open: plain('warning-circle', c.red, 20),
  icon_lock_close: plain('lock-simple', c.green, 20),
  icon_lock_antiLock: stateFace('lock-key', 'alarm'),
  icon_lock_peopleStay: stateFace('person', 'alarm'),
  icon_lock_systemLock: stateFace('lock-laminated', 'alarm'),
  icon_lock_destroy: stateFace('hammer', 'alarm'),
  icon_lock_hijacked: stateFace('mask-sad', 'alarm'),
  icon_lock_state_bg: lockGround(),
  icon_lock_lockOpen: lockGround(
    circle(
      100,
      100,
      67,
      'none',
      `stroke="${c.green}" stroke-width="4" stroke-dasharray="3 11" stroke-linecap="round"`,
    ),
  ),
  icon_lock_doorUnlock: thing('own:doorAjar', 36, '#FFE2B8', c.orange),
  icon_lock_doorOpen: thing('door-open', 36, '#FFE2B8'),
  icon_lock_doorNotDisturb: thing('bell-slash', 36),
  icon_lock_doorPlate: thing('identification-card', 36),
  ...Object.fromEntries(
    Object.entries(keyKinds).map(([kind, symbol]) => [
      `icon_lock_key_${kind}`,
      chip(symbol, c.green, 36),
    ]),
  ),
  icon_lock_messageMore: plain('caret-right', '#B4BEBA', 18),
  icon_lock_sharpass: thing('share-network', 36),
  icon_lock_tempPass_reset: plain('arrow-clockwise', c.green, 24),
  icon_lock_tempPass: scene(
    160,
    160,
    circle(80, 80, 77, c.mint),
    circle(80, 80, 56, c.white),
    centred('password', 80, 80, 75, { line: c.green, tone: '#BDEBD6' }),
  ),
  icon_lock_touchID: thing('fingerprint', 60, '#BDEBD6', c.green),
  icon_lock_userAdd_name: plain('user', c.green, 20),
  icon_lock_userAdd_pass: plain('password', c.green, 20),
  icon_lock_userAdd_time: plain('clock', c.green, 20),
  icon_lock_userManager: thing('users', 36),
  ...eventPictures,
  icon_doorbell_answer: callKey('phone', '#46DDA0', '#1FB273'),
  icon_doorbell_refuse: callKey('phone-disconnect', '#FF8078', '#EE3B36'),
  bg_door_bell: doorstep,
  // Cameras: white, over the picture
  icon_camera_sound_on: camera('speaker-high'),
  icon_camera_sound_off: camera('speaker-slash'),
  icon_camera_talk: camera('microphone'),
  icon_camera_alarm: plain('bell-ringing', c.white, 56, 'regular'),
  icon_camera_lock: camera('lock-simple'),
  icon_camera_snapshot: camera('camera'),
  icon_camera_connect_fail: plain('warning-circle', c.white, 44, 'regular'),
  icon_camera_connecting: plain('circle-notch', c.white, 44, 'regular'),
  icon_camera_offline: plain('video-camera-slash', c.white, 44, 'regular'),
  icon_camera_no_wifi: plain('wifi-slash', c.white, 44, 'regular'),
  icon_camera_back: plain('caret-left', c.white, 24),
  icon_camera_item1: chip('film-strip', c.green, 40),
  icon_camera_item2: chip('bell-ringing', c.orange, 40),
  icon_camera_item3: chip('gear-six', c.blue, 40),
  icon_eques_sound_sc: disc('speaker-high', c.green, 44, 'regular'),
  icon_eques_sound_uc: disc('speaker-slash', '#BDC6C2', 44, 'regular'),
  icon_lumeo_img: scene(120, 120, at(60, 112, 1, cameraHead())),
}
