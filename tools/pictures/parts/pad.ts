/*
 * Draws the round pad from its centre outwards by angle and radius. The base comes first, then the
 * directions, then the middle button, which covers their inner ends.
 */
import * as c from '../palette'
import { blur, down } from '../paint'
import { scene, type Picture } from '../picture'
import { circle, path } from '../shapes'
import { centred } from '../symbols'

const size = 210
const middle = size / 2

/**
 * Angles in degrees; y grows downwards in SVG, so -90 points up.
 */
const sides = { top: -90, right: 0, bottom: 90, left: 180 } as const
export type Side = keyof typeof sides

const quarter = (angle: number) => {
  const point = (degrees: number, radius: number) => {
    const a = (degrees * Math.PI) / 180
    return `${middle + Math.cos(a) * radius} ${middle + Math.sin(a) * radius}`
  }
  // Runs along the outer arc, then back along the inner one with the sweep reversed. The 84° span
  // leaves 6° between neighbours.
  return `M${point(angle - 42, 98)}A98 98 0 0 1 ${point(angle + 42, 98)}L${point(angle + 42, 42)}A42 42 0 0 0 ${point(angle - 42, 42)}Z`
}

interface PadLook {
  active: boolean
  pressed?: Side
  /** Drawing on the button in the middle. */
  core?: string
}

/** A round pad with four directions; the pressed one lights up. */
export function directionPad({ active, pressed, core }: PadLook): Picture {
  const arrow = active ? c.green : '#B4BEBA'
  const directions = Object.entries(sides).map(([side, angle]) => {
    // Does not depend on `active`, so a pressed side lights up on an inactive pad too.
    const held = side === pressed
    const a = (angle * Math.PI) / 180
    // The icons are named by up and down, while left and right match the side names.
    const name = `caret-${side === 'top' ? 'up' : side === 'bottom' ? 'down' : side}`
    return (
      (held ? path(quarter(angle), down('#3BD394', '#1FB273')) : '') +
      centred(name, middle + Math.cos(a) * 72, middle + Math.sin(a) * 72, 34, {
        line: held ? c.white : arrow,
        weight: 'bold',
      })
    )
  })
  return scene(
    size,
    size,
    circle(middle, middle + 3, 98, '#1B3A30', `opacity="0.2" ${blur(4)}`),
    circle(middle, middle, 100, down('#FFFFFF', active ? '#E9F7F1' : '#EDF0EF')),
    ...directions,
    circle(middle, middle, 40, active ? '#DDF6EA' : '#E3E8E6'),
    circle(middle, middle, core ? 33 : 30, core && active ? down('#3BD394', '#1FB273') : c.white),
    core
      ? centred(core, middle, middle, 36, { line: active ? c.white : '#A3ADA9', weight: 'fill' })
      : circle(middle, middle, 7, arrow),
  )
}
