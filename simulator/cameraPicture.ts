/*
 * Draws what a simulated camera sees, as SVG text: its present view or the view at a given time.
 * `sceneOf` picks a porch, garden or room, and the two exported picture functions shift it behind
 * the smaller frame and may add a visitor. The scenes don't fix their colours but ask a function
 * for them, which `draw` supplies: it decides between day and night and adds the time and the
 * camera's name.
 */
import { SvcType } from '../src/app/store/svcType'
import { lookOf } from './devices/aim'
import { type Service } from './gateway/device'
import { type Gateway } from './gateway/gateway'
import { asRecord, asText } from './values'

/**
 * The scenes are drawn on 640 by 240 units, seen through this frame. `draw` and the overlays
 * repeat 320 and 180 in their paths, so these have to change together.
 */
const [width, height] = [320, 180]
/**
 * In milliseconds: the visitor stays in the picture for two minutes after a ring.
 */
const LONGEST_VISIT = 120_000
/**
 * How far the camera pans and tilts. The scene is twice as wide as the picture: some of it remains on
 * both sides, for views that are wider.
 */
const [aside, above] = [200, 60]

/**
 * Turns a daytime colour into the one to be shown. A colour in a scene that bypasses it would stay
 * bright at night.
 */
type Colour = (day: string) => string

/**
 * The origin is at the foot of the trunk, so trees of different sizes stand at the same height, y
 * = 168.
 */
const tree = (x: number, size: number, c: Colour) =>
  `<g transform="translate(${x} 168) scale(${size})"><path fill="${c('#7a5a41')}" d="M-4-34h8V2h-8z"/>
  <circle cy="-52" r="26" fill="${c('#4f8a4c')}"/><circle cx="-14" cy="-38" r="17" fill="${c('#5f9c58')}"/>
  <circle cx="15" cy="-40" r="18" fill="${c('#457d44')}"/></g>`

const garden = (c: Colour) => `<path fill="${c('#a9d3ee')}" d="M0 0h640v240H0z"/>
  <circle cx="96" cy="38" r="17" fill="${c('#fff1b8')}"/>
  <path fill="${c('#8bbf86')}" d="M0 128c90-34 170-30 260-8s220 22 380-14v134H0z"/>
  <path fill="${c('#6fae69')}" d="M0 160c130-22 330-14 640-4v84H0z"/>
  <path fill="${c('#efe2cb')}" d="M232 82h120v78H232z"/><path fill="${c('#b2604b')}" d="M220 84l72-44 72 44z"/>
  <path fill="${c('#5c7f96')}" d="M246 98h26v24h-26zm66 0h26v24h-26z"/><path fill="${c('#8a4f3a')}" d="M282 116h22v44h-22z"/>
  <path fill="${c('#d9c7a6')}" d="M282 160h22l60 80H212z"/>
  ${tree(150, 1, c)}${tree(430, 1.2, c)}${tree(590, 0.9, c)}
  <g fill="${c('#f7f4ec')}">${Array.from({ length: 9 }, (_, n) => `<path d="M${460 + n * 20} 178l5-8 5 8v34h-10z"/>`).join('')}<path d="M456 184h180v5H456zm0 14h180v5H456z"/></g>`

const porch = (c: Colour) => `<path fill="${c('#b9dcf0')}" d="M0 0h640v240H0z"/>
  <path fill="${c('#7fb37a')}" d="M0 112h640v128H0z"/><path fill="${c('#9a9da3')}" d="M0 122h640v22H0z"/>
  ${tree(70, 1, c)}${tree(560, 1.2, c)}
  <path fill="${c('#dccfb8')}" d="M292 144h56l80 96H212z"/>
  <path fill="${c('#c9785a')}" d="M180 0h22v240h-22zm258 0h22v240h-22z"/><path fill="${c('#a85f45')}" d="M170 0h300v16H170z"/>
  <path fill="${c('#7b4d3a')}" d="M266 220h108v20H266z"/>`

/**
 * Stands at x = 320, the middle of the scene, which is also the middle of the picture when the
 * camera looks straight ahead.
 */
const visitor = (
  c: Colour,
) => `<g><path fill="${c('#3f5f8f')}" d="M278 240c0-60 14-88 42-88s42 28 42 88z"/>
  <circle cx="320" cy="122" r="27" fill="${c('#e8b996')}"/><path fill="${c('#4b3528')}" d="M293 118c0-40 54-40 54 0-14-13-38-13-54 0z"/>
  <path fill="none" stroke="${c('#4b3528')}" stroke-width="2.5" stroke-linecap="round" d="M311 132q9 8 18 0M311 121v1m18-1v1"/></g>`

const room = (c: Colour) => `<path fill="${c('#ece4d6')}" d="M0 0h640v240H0z"/>
  <path fill="${c('#b98f63')}" d="M0 172h640v68H0z"/>
  <path fill="${c('#fff')}" d="M84 34h110v86H84z"/><path fill="${c('#a9d3ee')}" d="M90 40h46v74H90zm52 0h46v74h-46z"/>
  <path fill="${c('#52789a')}" d="M236 126q0-14 14-14h128q14 0 14 14v52H236z"/><path fill="${c('#6a92b5')}" d="M226 144h24v40h-24zm152 0h24v40h-24zM250 150h128v30H250z"/>
  <path fill="${c('#58616b')}" d="M452 76h4v102h-4z"/><path fill="${c('#f3d58a')}" d="M434 78l10-28h20l10 28z"/>
  <path fill="${c('#8f6a48')}" d="M520 92h84v6h-84zm0 40h84v6h-84zM516 60h6v118h-6zm86 0h6v118h-6z"/>
  <path fill="${c('#c2594c')}" d="M530 66h8v26h-8z"/><path fill="${c('#3f7d68')}" d="M540 70h9v22h-9zm30 40h9v22h-9z"/>`

/** Converts a colour to grey, for night vision. */
function grey(colour: string) {
  // Short colours are doubled first, so `#fff` counts as `#ffffff`. White becomes 255 * 0.55 + 18,
  // rounded to 158, and black becomes 18, which keeps night pictures dim and low in contrast. Text
  // that isn't a hex colour gives 18 as well.
  const [, digits = ''] = /^#(\w+)$/.exec(colour) ?? []
  const parts = digits.length === 3 ? [...digits].map((one) => one + one) : digits.match(/../g)
  const [r = 0, g = 0, b = 0] = (parts ?? []).map((part) => parseInt(part, 16))
  const light = Math.round((0.3 * r + 0.59 * g + 0.11 * b) * 0.55 + 18)
  return `rgb(${light},${light},${light})`
}

/**
 * The attribute holds JSON such as `{"state":"1"}`. An empty or malformed value counts as off, so
 * that a picture can still be drawn.
 */
const isOn = (camera: Service, attrId: string) => {
  try {
    return asText(asRecord(JSON.parse(camera.get(attrId) || '{}')).state) === '1'
  } catch {
    return false
  }
}

export const isCovered = (camera: Service) => isOn(camera, '4')

const atDoors: string[] = [SvcType.svcLockCamera, SvcType.svcYiKangCamera, SvcType.svcDoorPhone]

/**
 * Cameras at doors show the porch wherever they are. For the others, the names of the room and the
 * camera decide, and a part of a word is enough: "Backyard" is outside. Without a matching room,
 * the camera's own name decides.
 */
function sceneOf(gateway: Gateway, camera: Service): (c: Colour) => string {
  if (atDoors.includes(camera.type.svcId)) return porch
  const zone = gateway.rooms.find(({ zoneId }) => zoneId === camera.facts.zone)?.name ?? ''
  const isOutside = /garden|drive|yard|balcony|terrace/i.test(`${zone} ${camera.facts.svcName}`)
  return isOutside ? garden : room
}

/** Replaces the characters of a name that would break the SVG. */
const plain = (words: string) => words.replace(/[<>&"]/g, ' ')

interface View {
  time: number
  scene(colour: Colour): string
  isLit?: boolean
}

function draw(gateway: Gateway, camera: Service, { time, scene, isLit }: View): string {
  // The date is shifted to the wall time of the house, so the UTC methods here and `toISOString`
  // below give local time.
  const now = new Date(gateway.clock.wallOf(time))
  const hour = now.getUTCHours()
  // Night lasts from 19:00 until 6:59. A camera with its light on keeps its colours.
  const isNight = hour < 7 || hour >= 19
  // The black background comes first, so an empty scene leaves a black picture that still shows
  // the time and the name.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" direction="ltr">
    <defs><filter id="soft"><feGaussianBlur stdDeviation="1.6"/></filter></defs>
    <path fill="#000" d="M0 0h320v180H0z"/>${scene(isNight && !isLit ? grey : (day) => day)}
    <path fill="#000" opacity="0.35" d="M8 8h140v30H8z"/>
    <text x="13" y="20" font-size="11" font-family="monospace" fill="#fff">${now.toISOString().slice(0, 19).replace('T', ' ')}</text>
    <text x="13" y="33" font-size="10" font-family="sans-serif" fill="#fff">${plain(camera.facts.svcName)}</text></svg>`
}

/** The camera's present picture as SVG. */
export function cameraPicture(gateway: Gateway, camera: Service, isSharp: boolean): string {
  const isLit = isOn(camera, '13')
  const { x, y } = lookOf(camera)
  // Without a time of a ring, the comparison is false and nobody is shown.
  const isSomebodyThere = Date.now() - Number(camera.get('rang')) < LONGEST_VISIT
  // With x = 0.5 the scene moves by -160 and is centred; x = 0 gives -60 and x = 1 gives -260.
  // Going from y = 0 to y = 1 moves it up by 60, exactly to its lower edge. A covered camera shows
  // neither the light nor the red frame.
  const scene = (colour: Colour) =>
    isCovered(camera)
      ? ''
      : `<g transform="translate(${-Math.round(width / 2 + (x - 0.5) * aside)} ${-Math.round(y * above)})"${isSharp ? '' : ' filter="url(#soft)"'}>
      ${sceneOf(gateway, camera)(colour)}${isSomebodyThere ? visitor(colour) : ''}</g>
      ${isLit ? '<ellipse cx="160" cy="110" rx="150" ry="80" fill="#fff6c9" opacity="0.38"/>' : ''}
      ${isOn(camera, '28') ? '<path fill="none" stroke="#e5392f" stroke-width="8" d="M0 0h320v180H0z"/>' : ''}`
  return draw(gateway, camera, { time: Date.now(), isLit, scene })
}

/**
 * The camera's picture at a given time, as SVG. If `way` is set, the picture shows a person who
 * walks through the scene; `way` is the person's progress from 0 to 1.
 */
export const cameraAt = (gateway: Gateway, camera: Service, time: number, way?: number) =>
  draw(gateway, camera, {
    time,
    // Looks straight ahead, wherever the camera points now. The person is shifted by -180 at the
    // start, 0 halfway and 180 at the end, so crosses the picture from left to right. `way` is
    // compared with `undefined` because 0 is a valid progress.
    scene: (colour) => `<g transform="translate(${-width / 2} ${-above / 2})">
      ${sceneOf(gateway, camera)(colour)}
      ${way === undefined ? '' : `<g transform="translate(${Math.round(way * 360 - 180)} 0)">${visitor(colour)}</g>`}</g>`,
  })
