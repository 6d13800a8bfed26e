import * as c from '../palette'
import { disc, plain } from '../looks'
import { icon, family, range, type PictureTable } from '../picture'
import { rect } from '../shapes'
import { directionPad } from '../parts/pad'
import { centred } from '../symbols'

/** Icon of an operating mode. It has a single colour, so that lists and dials can tint it. */
const mode = (name: string) => plain(name, c.ink, 28, 'regular')

/** Fan speed as rising bars. They are white, as they are shown on the coloured centre of a dial. */
const speedBar = (speed: number, top: number) => {
  const bars = Array.from({ length: top }, (_, i) => {
    const height = 5 + ((i + 1) / top) * 11
    return rect(
      i * 8 + 1,
      18 - height,
      5,
      height,
      c.white,
      2.5,
      `opacity="${i < speed ? 1 : 0.35}"`,
    )
  })
  return icon(top * 8, 20, ...bars)
}

const speedBars: PictureTable = Object.fromEntries(
  [2, 3, 5].flatMap((top) =>
    range(0, top).map((speed) => [
      `airConditioning_speed_${speed}_${top}`,
      speedBar(Number(speed), top),
    ]),
  ),
)

/** A fan, with as many dots below it as the speed. Speed 0 means automatic and has no dots. */
const speedIcon = (speed: number) =>
  icon(
    28,
    28,
    centred('fan', 14, speed ? 11.5 : 14, speed ? 22 : 26, { line: c.ink }),
    ...Array.from({ length: speed }, (_, i) =>
      rect(14 - speed * 2.4 + i * 4.8 + 0.8, 24, 3.2, 3.2, c.ink, 1.6),
    ),
  )

/** Button below a dial. It is green while its function is on. */
const key = (name: string, on: boolean) => disc(name, on ? c.green : '#C3CCC8', 44, 'regular')

const keys: PictureTable = Object.fromEntries(
  Object.entries({
    mode: 'squares-four',
    sweep: 'own:sweepingAir',
    timer: 'timer',
    speed: 'fan',
    switch: 'power',
  }).flatMap(([name, symbol]) => [
    [`airConditioning_${name}_open`, key(symbol, true)],
    [`airConditioning_${name}_close`, key(symbol, false)],
  ]),
)

export const climate: PictureTable = {
  airConditioning_mode_1: mode('snowflake'),
  airConditioning_mode_2: mode('sun'),
  airConditioning_mode_3: mode('fan'),
  airConditioning_mode_5: mode('drop'),
  airConditioning_mode_6: mode('arrows-clockwise'),
  airConditioning_mode_9: mode('moon'),
  ...speedBars,
  ...family('airConditioning_speed_icon_', range(0, 5), speedIcon),
  ...keys,
  sweep_robot_top: directionPad({ active: true, pressed: 'top', core: 'pause' }),
  sweep_robot_bottom: directionPad({ active: true, pressed: 'bottom', core: 'pause' }),
  sweep_robot_left: directionPad({ active: true, pressed: 'left', core: 'pause' }),
  sweep_robot_right: directionPad({ active: true, pressed: 'right', core: 'pause' }),
  sweep_robot_gray_off: directionPad({ active: false, core: 'play' }),
  sweep_robot_green_off: directionPad({ active: true, core: 'play' }),
  sweep_robot_green_on: directionPad({ active: true, core: 'pause' }),
  sweep_robot_water_level_gray: disc('drop', '#C3CCC8', 44, 'regular'),
  sweep_robot_water_level_green: disc('drop', c.green, 44, 'regular'),
}
