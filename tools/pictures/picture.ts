/** A picture: SVG content on a canvas that is measured in points. */
export interface Picture {
  width: number
  height: number
  body: string
  /**
   * Pixel densities in which the picture is rendered. Small icons need all three, large drawings
   * fewer.
   */
  scales: readonly number[]
  format: 'png' | 'jpg'
  /** Keeps all colours of the PNG: a palette would show steps in a large gradient. */
  isFullColour?: boolean
  /** Further frames of an animation. `body` is the first frame. */
  frames?: readonly string[]
}

/** Table entry without a picture of its own: it uses that of another entry in the same group. */
export interface SharedPicture {
  sameAs: string
}

export type Entry = Picture | SharedPicture
export type PictureTable = Record<string, Entry>

export const isShared = (entry: Entry): entry is SharedPicture => 'sameAs' in entry

const iconScales = [1, 2, 3]
const sceneScales = [1, 2]

/** A small icon or button. Rendered in all three densities, so that it is sharp on every phone. */
export const icon = (width: number, height: number, ...layers: string[]): Picture => ({
  width,
  height,
  body: layers.join(''),
  scales: iconScales,
  format: 'png',
})

/** A larger drawing. Rendered in only two densities. */
export const scene = (width: number, height: number, ...layers: string[]): Picture => ({
  ...icon(width, height, ...layers),
  scales: sceneScales,
})

/** A drawing that fills the page or its width. Saved as JPG, so it can't be transparent. */
export const photo = (width: number, height: number, ...layers: string[]): Picture => ({
  ...scene(width, height, ...layers),
  format: 'jpg',
})

/**
 * Table entries whose names differ only by a number. `draw` gets the position of that number in
 * `numbers`, from 0.
 */
export const family = (
  prefix: string,
  numbers: readonly (number | string)[],
  draw: (index: number) => Picture,
): PictureTable =>
  Object.fromEntries(numbers.map((number, index) => [`${prefix}${number}`, draw(index)]))

export const range = (from: number, to: number, digits = 1): string[] =>
  Array.from({ length: to - from + 1 }, (_, i) => String(from + i).padStart(digits, '0'))
