/** One picture as the tables describe it: SVG content on a canvas measured in points. */
export interface Picture {
  width: number
  height: number
  body: string
  /** Pixel densities to render; small icons need all three, large scenes fewer. */
  scales: readonly number[]
  format: 'png' | 'jpg'
  /** Keeps all colours of the PNG: a palette would show steps in a large gradient. */
  isFullColour?: boolean
  /** Further frames of an animation; `body` is the first. */
  frames?: readonly string[]
}

/** An entry that uses the picture of another entry of its group. */
export interface SharedPicture {
  sameAs: string
}

export type Entry = Picture | SharedPicture
export type PictureTable = Record<string, Entry>

export const isShared = (entry: Entry): entry is SharedPicture => 'sameAs' in entry

const iconScales = [1, 2, 3]
const sceneScales = [1, 2]

/** A small icon or button: sharp at every density. */
export const icon = (width: number, height: number, ...layers: string[]): Picture => ({
  width,
  height,
  body: layers.join(''),
  scales: iconScales,
  format: 'png',
})

/** A larger drawing. */
export const scene = (width: number, height: number, ...layers: string[]): Picture => ({
  ...icon(width, height, ...layers),
  scales: sceneScales,
})

/** A full-page or full-width drawing without transparency. */
export const photo = (width: number, height: number, ...layers: string[]): Picture => ({
  ...scene(width, height, ...layers),
  format: 'jpg',
})

/** One picture under several numbered names. */
export const family = (
  prefix: string,
  numbers: readonly (number | string)[],
  draw: (index: number) => Picture,
): PictureTable =>
  Object.fromEntries(numbers.map((number, index) => [`${prefix}${number}`, draw(index)]))

export const range = (from: number, to: number, digits = 1): string[] =>
  Array.from({ length: to - from + 1 }, (_, i) => String(from + i).padStart(digits, '0'))
