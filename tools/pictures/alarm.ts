import * as device from './parts/device'
import { bush, fence, frontDoor, parasol, tree } from './parts/fixtures'
import { down } from './paint'
import { scene, type Picture } from './picture'
import { at, circle, ellipse, group, line, rect } from './shapes'

const [width, height] = [640, 360]

/** A person with a parcel. `stride` is the position of the legs, from -1 to 1. */
const visitor = (stride: number) =>
  group(
    '',
    ellipse(0, 0, 34, 6, '#1B2638', 'opacity="0.35"'),
    line(`M0 -62 L${12 * stride} -2`, '#2C3A55', 13),
    line(`M0 -62 L${-12 * stride} -2`, '#3A4B6B', 13),
    rect(-19, -128, 38, 72, '#E5A24A', 16),
    rect(-46, -104, 34, 28, '#C79A6B', 3),
    line('M8 -110 L-18 -86', '#D08F38', 11),
    circle(0, -146, 17, '#F2C9A5'),
    rect(-18, -164, 36, 15, '#3D6B8F', 7),
  )

/**
 * Frame of the door camera's clip at dusk. `moment` runs from 0, when somebody appears, to 1, when
 * he rings.
 */
export function porch(moment: number): Picture {
  const way = Math.min(1, moment / 0.8)
  const isWalking = way < 1
  return scene(
    width,
    height,
    rect(0, 0, width, height, down('#33415F', '#8C8EA3')),
    rect(0, 250, width, 110, '#4C6356'),
    at(560, 262, 1.3, tree('#44735F', '#365C4D')),
    rect(0, 60, 250, 204, '#B9AFA6'),
    rect(0, 52, 266, 14, '#6E6570', 4),
    circle(196, 96, 60, '#FFE3A6', 'opacity="0.16"'),
    circle(196, 96, 8, '#FFF1CC'),
    at(90, 264, 1.75, frontDoor()),
    at(174, 190, 0.24, device.bellCamera()),
    rect(0, 262, width, 40, '#8E8984'),
    at(620 - 390 * way, 292, 1, visitor(isWalking ? Math.sin(way * 22) : 0.3)),
  )
}

/**
 * Frame of the garden camera's clip by day. `moment` runs from 0, when somebody appears, to 1, when
 * he has crossed the picture.
 */
export function garden(moment: number): Picture {
  return scene(
    width,
    height,
    rect(0, 0, width, height, down('#A9D6EE', '#E4F3F4')),
    circle(560, 60, 26, '#FFE9A8'),
    rect(0, 214, width, 146, down('#8CCB8A', '#5FA868')),
    at(320, 226, 1, fence(700)),
    at(96, 250, 1.5, tree()),
    at(470, 256, 1.1, bush()),
    at(250, 262, 0.9, parasol()),
    at(600 - 460 * moment, 322, 1.1, visitor(Math.sin(moment * 22))),
  )
}
