/*
 * Draws a room from a plan, along with the windows, lamps and frames that plans use. `room` stacks
 * the wall or open view, the floor and then the plan's things, and by night adds a blue shade and
 * the lamp glows on top. The same light goes to `things`, so that the view in each `pane` agrees
 * with the rest. Positions are in room units, with y growing downwards from the ceiling at 0.
 */
import { down, glow } from '../paint'
import { at, circle, ellipse, faded, group, line, path, rect } from '../shapes'

export type Light = 'day' | 'night'

export const clouds = (x: number, y: number, scale: number, colour = '#FFFFFF') =>
  at(
    x,
    y,
    scale,
    rect(-20, -8, 44, 12, colour, 6),
    circle(-6, -8, 10, colour),
    circle(8, -10, 7, colour),
  )

/**
 * Fractions of the width and height, so the stars spread over a view of any size.
 */
const stars = [
  [0.2, 0.18],
  [0.42, 0.36],
  [0.9, 0.5],
  [0.12, 0.5],
  [0.54, 0.12],
  [0.32, 0.08],
  [0.64, 0.42],
] as const

/** The view through a window: hills and sun by day, a lit town and the moon by night. */
function outlook(width: number, height: number, light: Light): string {
  // One hundredth of the shorter side, which keeps the sun, moon and houses in proportion in both
  // wide and tall windows.
  const unit = Math.min(width, height) / 100
  if (light === 'day') {
    return (
      rect(0, 0, width, height, down('#9ED8F5', '#E6F7F4')) +
      circle(width * 0.76, height * 0.26, 11 * unit, '#FFE08A') +
      clouds(width * 0.3, height * 0.34, 0.9 * unit) +
      clouds(width * 0.56, height * 0.2, 0.55 * unit) +
      path(
        `M0 ${height * 0.82}Q${width * 0.22} ${height * 0.62} ${width * 0.46} ${height * 0.78}T${width} ${height * 0.7}V${height}H0Z`,
        '#8FD3AE',
      ) +
      path(
        `M0 ${height * 0.92}Q${width * 0.4} ${height * 0.76} ${width} ${height * 0.9}V${height}H0Z`,
        '#6BC096',
      )
    )
  }
  // Rounding up makes the row reach the right edge. In a window the surplus is cut off by the
  // nested svg.
  const houses = Array.from({ length: Math.ceil(width / (15 * unit)) }, (_, i) => {
    const x = i * 15 * unit
    // The heights repeat after five houses, at 16, 26, 36, 21 and 31 units. Each house is half a
    // unit wider than its spacing, so no sky shows between them.
    const top = height - (16 + ((i * 7) % 5) * 5) * unit
    return (
      rect(x, top, 15.5 * unit, height - top, '#3F4C92') +
      rect(x + 3 * unit, top + 4 * unit, 3.4 * unit, 3.8 * unit, '#FFE3A0') +
      (i % 2 ? rect(x + 9 * unit, top + 9 * unit, 3.4 * unit, 3.8 * unit, '#FFE3A0') : '')
    )
  }).join('')
  // The second circle, in a sky tone, covers the upper left of the moon and leaves a crescent.
  return (
    rect(0, 0, width, height, down('#3D4B9B', '#8E9BE0')) +
    circle(width * 0.74, height * 0.27, 10 * unit, '#FFF6D6') +
    circle(width * 0.74 - 4.5 * unit, height * 0.27 - 3 * unit, 8.6 * unit, '#4E5CAC') +
    stars.map(([x, y]) => circle(x * width, y * height, 1.4 * unit, '#FFFFFF')).join('') +
    houses
  )
}

/** A window; x and y are its top left corner. */
export function pane(x: number, y: number, width: number, height: number, light: Light, bars = 1) {
  // The nested svg gives the view its own origin and clips it to the glass. The bars and sill
  // around it are in room coordinates again.
  const view = `<svg x="${x}" y="${y}" width="${width}" height="${height}">${outlook(width, height, light)}</svg>`
  // The bars divide the glass evenly: two bars in a width of 92 stand about 30.7 apart.
  const gap = width / (bars + 1)
  return (
    rect(x - 4, y - 4, width + 8, height + 8, '#FFFFFF', 4) +
    view +
    Array.from({ length: bars }, (_, i) =>
      rect(x + gap * (i + 1) - 1.5, y, 3, height, '#FFFFFF'),
    ).join('') +
    rect(x - 8, y + height + 2, width + 16, 5, '#F1EBE1', 2)
  )
}

/** Two open drapes beside a window. */
export const drapes = (x: number, y: number, width: number, height: number, colour = '#BFE6D3') =>
  [x - 12, x + width - 8]
    .map(
      (left) =>
        rect(left, y, 20, height, colour, 3) +
        line(
          `M${left + 6} ${y + 4}v${height - 8}M${left + 13} ${y + 4}v${height - 8}`,
          '#1F5B4522',
          2,
        ),
    )
    .join('') + rect(x - 18, y - 4, width + 36, 4, '#A97C55', 2)

/**
 * The cord hangs from y 0 and the bulb sits at `length`, so a plan's lamp entry needs nearly the
 * same y.
 */
export const pendant = (x: number, length: number, colour = '#F3B95F') =>
  line(`M${x} 0V${length - 12}`, '#5B6A66', 1.5) +
  path(
    `M${x - 15} ${length}Q${x - 13} ${length - 15} ${x} ${length - 15}Q${x + 13} ${length - 15} ${x + 15} ${length}Z`,
    colour,
  ) +
  ellipse(x, length, 9, 2.5, '#FFF7DC')

/**
 * The shade spans from 9 above the top of the pole to 13 below it. With floor 156 and height 96
 * its middle is at y 62, which is where the living room puts its light.
 */
export const floorLamp = (x: number, floor: number, height = 92) =>
  ellipse(x, floor, 12, 3, '#5B6A66') +
  line(`M${x} ${floor}V${floor - height}`, '#5B6A66', 2.5) +
  path(`M${x - 9} ${floor - height - 9}h18l6 22h-30z`, down('#FFF6DE', '#FFE3A6'))

/**
 * Here y is the surface the lamp stands on, and the shade lies 12 to 26 above it.
 */
export const tableLamp = (x: number, y: number) =>
  rect(x - 2, y - 13, 4, 12, '#A97C55', 2) +
  ellipse(x, y, 6, 2, '#A97C55') +
  path(`M${x - 6} ${y - 26}h12l4 14h-20z`, down('#FFF6DE', '#FFE3A6'))

/**
 * The steps across add up to the inner width, and the last vertical one returns to the bottom
 * edge, so the hill fills the picture exactly.
 */
export const frame = (x: number, y: number, width: number, height: number, colour = '#8FD3AE') =>
  rect(x, y, width, height, '#FFFFFF', 2) +
  rect(x + 3, y + 3, width - 6, height - 6, down('#E4F4EC', colour), 1) +
  path(
    `M${x + 3} ${y + height - 3}l${width * 0.3} ${-height * 0.35}l${width * 0.3} ${height * 0.2}l${width * 0.4 - 6} ${-height * 0.1}v${height * 0.25}z`,
    '#FFFFFF88',
  )

export interface RoomPlan {
  /**
   * Still required for outdoor plans, though `room` ignores it there.
   */
  wall: string
  floor: string
  /** Furniture and other things in the room, drawn from back to front. */
  things: (light: Light) => string
  /** Centre and radius of the light around each lamp. */
  lamps: readonly (readonly [x: number, y: number, reach: number])[]
  /** The place is outdoors and has no walls. */
  outside?: boolean
}

/**
 * The plans use literal positions within 300 × 200, so changing these sizes does not rescale any
 * room.
 */
export const roomWidth = 300
export const roomHeight = 200
export const floorLine = 150

/**
 * A wide warm halo under a small bright core: a reach of 70 gives radii of 87.5 and 23.8.
 */
const lampLight = ([x, y, reach]: readonly [number, number, number]) =>
  circle(x, y, reach * 1.25, glow('#FFD98A90', '#FFC76000')) +
  circle(x, y, reach * 0.34, glow('#FFFBEAD0', '#FFE9B000'))

/** Draws a room. By night it is in blue shade, and its lamps are lit. */
export function room(plan: RoomPlan, light: Light): string {
  // The outdoor view runs 2 past the floor line, and the floor drawn after it hides the overlap,
  // so no seam shows.
  const ground = plan.outside
    ? outlook(roomWidth, floorLine + 2, light)
    : rect(0, 0, roomWidth, floorLine, down('#FFFFFF', plan.wall)) +
      rect(0, floorLine - 5, roomWidth, 5, '#FFFFFF')
  const floor =
    rect(0, floorLine, roomWidth, roomHeight - floorLine, down(plan.floor, plan.floor)) +
    faded(0.35, line(`M0 165H${roomWidth}M0 182H${roomWidth}`, '#FFFFFF', 1.2))
  const drawing = ground + floor + plan.things(light)
  if (light === 'day') return drawing
  // Multiplying darkens everything drawn so far, so the lamp glows have to come after it.
  const shade = rect(0, 0, roomWidth, roomHeight, '#7A84C6', 0, 'style="mix-blend-mode:multiply"')
  // Isolation keeps the multiply within this group, so whatever lies behind the picture is not
  // tinted.
  return group('style="isolation:isolate"', drawing, shade, ...plan.lamps.map(lampLight))
}

/** Fades out the edges of a drawing, except the bottom one, so that it blends into its card. */
export const softEdges = (width: number, height: number, drawing: string) =>
  `<mask id="soft"><g>${rect(0, 0, width, height, '#FFFFFF')}${[
    `<rect width="${width * 0.14}" height="${height}" fill="url(#across-000000-00000000)"/>`,
    `<rect x="${width * 0.86}" width="${width * 0.14}" height="${height}" fill="url(#across-00000000-000000)"/>`,
    `<rect width="${width}" height="${height * 0.2}" fill="url(#down-000000-00000000)"/>`,
  ].join('')}</g></mask><g mask="url(#soft)">${drawing}</g>`
