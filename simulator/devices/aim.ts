import { asRecord } from '../values'
import { type Attribute, type LiveService } from './serviceType'

/** Position of a camera within its range (`x`, `y`), and its current movement (`h`, `v`). */
interface Aim {
  x: number
  y: number
  h: number
  v: number
  since: number
}

const middle: Aim = { x: 0.5, y: 0.5, h: 0, v: 0, since: 0 }
const perSecond = 0.25
/** Minimal duration of a movement (ms), however short the press. */
const shortestTurn = 300

export const aim: Attribute = { name: 'where it looks', start: middle, hidden: true }

const within = (place: number) => Math.min(1, Math.max(0, place))

export function lookOf(camera: LiveService) {
  const { x, y, h, v, since } = { ...middle, ...asRecord(camera.read('aim')) }
  const way = (perSecond * Math.max(shortestTurn, Date.now() - since)) / 1000
  return { x: within(x + h * way), y: within(y - v * way) }
}

/**
 * Starts to turn the camera horizontally (`h`) and vertically (`v`), until the next command. 0 and
 * 0 stop it.
 */
export const turnHead = (camera: LiveService, h: number, v: number) =>
  camera.set({ aim: { ...lookOf(camera), h, v, since: Date.now() } })
