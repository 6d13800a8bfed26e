import { clamp } from '@/ui/sliders/bounds'

/**
 * Diameter of the discs on which a colour or a warmth is picked. Points on a disc are relative to
 * its centre, with y pointing down.
 */
export const DISC = 175
const RADIUS = DISC / 2

export type Point = { x: number; y: number }

/** Limits a point to the disc: a point outside moves to the nearest point on the edge. */
export function onDisc({ x, y }: Point): Point {
  'worklet'
  const distance = Math.hypot(x, y)
  const part = distance > RADIUS ? RADIUS / distance : 1
  return { x: x * part, y: y * part }
}

export type Rgb = [red: number, green: number, blue: number]

/** Parses "red,green,blue"; undefined if it isn't a colour. */
export function rgbOf(colour: unknown): Rgb | undefined {
  const parts = String(colour).split(',')
  const isColour = parts.length === 3 && parts.every((part) => /^\s*\d{1,3}\s*$/.test(part))
  return isColour ? (parts.map((part) => clamp(Number(part), 0, 255)) as Rgb) : undefined
}

/** The colour wheel: the hue turns clockwise from red at the right, white is in the middle. */
export const colourScale = {
  valueAt(point: Point) {
    const { x, y } = onDisc(point)
    const hue = (Math.atan2(y, x) / (Math.PI / 3) + 6) % 6
    const saturation = Math.hypot(x, y) / RADIUS
    // Value of red, green or blue, whose own hue is `own`. The further the picked hue is from that
    // hue, the lower the value.
    const part = (own: number) => {
      const away = Math.min(Math.abs(hue - own), 6 - Math.abs(hue - own))
      return Math.round(255 * (1 - saturation * clamp(away - 1, 0, 1)))
    }
    return [part(0), part(2), part(4)].join(',')
  },

  pointOf(colour: string): Point | undefined {
    const rgb = rgbOf(colour)
    if (!rgb) return undefined
    const [red, green, blue] = rgb
    const max = Math.max(...rgb)
    const spread = max - Math.min(...rgb)
    if (!spread) return { x: 0, y: 0 }
    const sixths = {
      [blue]: 4 + (red - green) / spread,
      [green]: 2 + (blue - red) / spread,
      [red]: (green - blue) / spread,
    }
    const hue = sixths[max]! * (Math.PI / 3)
    const distance = (spread / max) * RADIUS
    return { x: distance * Math.cos(hue), y: distance * Math.sin(hue) }
  },
}

/** Disc for white light: warm (0) at the top, cool (255) at the bottom. */
export const warmthScale = {
  valueAt: (point: Point) => String(Math.floor((255 * (onDisc(point).y + RADIUS)) / DISC)),
  /**
   * Only the vertical position depends on the warmth. Horizontally, the marker stays where the user
   * has put it.
   */
  pointOf: (warmth: string, before: Point): Point | undefined =>
    onDisc({ x: before.x, y: (clamp(Number(warmth) || 0, 0, 255) / 255) * DISC - RADIUS }),
}

export const codeOf = (colour: string) =>
  `#${(rgbOf(colour) ?? [255, 0, 0]).map((part) => part.toString(16).padStart(2, '0')).join('')}`.toUpperCase()

/** Normalises a colour code while it is typed; a seventh digit is rejected. */
export function typedCode(text: string, before: string) {
  const digits = text.replace(/[^0-9a-f]/gi, '').toUpperCase()
  return digits.length > 6 ? before : `#${digits}`
}

export const colourOfCode = (code: string) =>
  code.length === 7
    ? (code.slice(1).match(/../g) ?? []).map((part) => parseInt(part, 16)).join(',')
    : undefined
