/*
 * Composes the setup pictures: a shared backdrop of 300 × 200 with string layers stacked on it in
 * the order given, so marks such as the cable belong after the devices.
 */
import * as c from '../palette'
import { rect, circle, line, at, ring } from '../shapes'
import { scene, type Picture } from '../picture'
import { centred } from '../symbols'
import { phone, router } from './device'
import { backdrop } from './spot'

const width = 300
const height = 200

/**
 * A blinking light. Like the pressing finger and the cable below, it is drawn over the devices in
 * setup pictures.
 */
export const blinking = (x: number, y: number, colour = c.green) =>
  [8, 15, 22].map((r, i) => ring(x, y, r, colour, 2.6, `opacity="${0.8 - i * 0.25}"`)).join('') +
  circle(x, y, 4, colour)

/**
 * The ring marks the touched point itself, and the hand is shifted down and right of it.
 */
export const pressing = (x: number, y: number) =>
  ring(x, y, 13, c.green, 3, 'opacity="0.6"') +
  centred('hand-pointing', x + 8, y + 27, 58, { line: c.ink, tone: c.white })

export const cable = (from: string) => line(from, c.blue, 5)

export const withRouter = (x = 232, y = 160) => at(x, y, 0.62, router())

/**
 * Laid out in the phone's own units, before `withPhone` scales it by 0.62. The first row is tinted
 * because index 0 is falsy.
 */
const wifiScreen =
  rect(0, 0, 100, 200, '#F3F7F5', 12) +
  centred('wifi-high', 50, 62, 46, { line: c.green, tone: '#BDEBD6' }) +
  [100, 122, 144].map((y, i) => rect(14, y, 72, 16, i ? '#E3EBE8' : '#BDEBD6', 5)).join('')

export const withPhone = (x = 236, y = 176) => at(x, y, 0.62, phone(wifiScreen))

export const guidePicture = (...layers: string[]): Picture =>
  scene(width, height, backdrop(width, height), ...layers)
