/*
 * Turns a picture's SVG into the bytes of an image file. Resvg rasterises the markup to raw
 * pixels, and sharp encodes them as PNG, JPG or, for pictures with frames, an animated GIF. The
 * font check runs on the way, the first time a picture with text comes up, and its result is kept
 * for the rest of the process.
 */
import { Resvg } from '@resvg/resvg-js'
import sharp from 'sharp'
import { definitions } from './paint'
import { type Picture } from './picture'
import { textFont } from './shapes'

/**
 * `definitions` receives the same body that is drawn, so an animation frame gets definitions made
 * from its own markup.
 */
export function svgOf(picture: Picture, body = picture.body): string {
  const { width, height } = picture
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${definitions(body)}${body}</svg>`
}

export class MissingFontError extends Error {}

let hasTextFont: boolean | undefined

/**
 * Throws an error if the font for texts isn't installed. With a substitute font, some texts would
 * be rendered, and others would become empty boxes.
 */
function requireTextFont() {
  const drawing = (font: string) => {
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="40" height="40"><text y="30" font-family="${font}">M</text></svg>`
    return new Resvg(svg, { font: { loadSystemFonts: true } }).render().pixels
  }
  // A missing font is replaced just like an invented name, so equal pixels for the two drawings
  // mean that it isn't installed.
  hasTextFont ??= !drawing(textFont).equals(drawing('none of this name'))
  if (!hasTextFont)
    throw new MissingFontError(
      `Pictures with words need the font "${textFont}" (Debian: fonts-noto-cjk).`,
    )
}

function pixels(picture: Picture, scale: number, body?: string) {
  const svg = svgOf(picture, body)
  const hasWords = svg.includes('<text')
  if (hasWords) requireTextFont()
  // Only the width is fixed; the height follows from the proportions and is read back from the
  // image below. A width of 175 at scale 2 gives 350 pixels.
  const image = new Resvg(svg, {
    fitTo: { mode: 'width', value: Math.round(picture.width * scale) },
    // Only for pictures with text: looking up fonts takes longer than rendering.
    font: { loadSystemFonts: hasWords },
  }).render()
  const raw = { width: image.width, height: image.height, channels: 4 as const }
  // Resvg delivers colours already multiplied by their alpha. Without this flag, half-transparent
  // edges would come out too dark.
  return sharp(image.pixels, { raw: { ...raw, premultiplied: true } })
}

export async function render(picture: Picture, scale: number): Promise<Buffer> {
  // The order of these checks sets the priority: frames win over `isFullColour`, which wins over
  // `format`.
  if (picture.frames) return animate(picture, scale)
  const image = pixels(picture, scale)
  if (picture.isFullColour) return image.png({ compressionLevel: 9 }).toBuffer()
  return picture.format === 'jpg'
    ? image.flatten({ background: '#fff' }).jpeg({ quality: 84, mozjpeg: true }).toBuffer()
    : image.png({ palette: true, quality: 95, effort: 7, dither: 0.6 }).toBuffer()
}

/**
 * Milliseconds per frame: a body with two further frames takes 180 ms per loop.
 */
const frameTime = 60

async function animate(picture: Picture, scale: number): Promise<Buffer> {
  const moments = [picture.body, ...(picture.frames ?? [])]
  // `Promise.all` keeps the order of the moments, whichever frame is finished first.
  const frames = await Promise.all(
    moments.map((body) => pixels(picture, scale, body).png().toBuffer()),
  )
  return sharp(frames, { join: { animated: true } })
    .gif({ loop: 0, delay: moments.map(() => frameTime), dither: 0 })
    .toBuffer()
}
