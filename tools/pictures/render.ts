import { Resvg } from '@resvg/resvg-js'
import sharp from 'sharp'
import { definitions } from './paint'
import { type Picture } from './picture'
import { text, textFont } from './shapes'

export function svgOf(picture: Picture, body = picture.body): string {
  const { width, height } = picture
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${definitions(body)}${body}</svg>`
}

function pixels(picture: Picture, scale: number, body?: string) {
  const svg = svgOf(picture, body)
  const image = new Resvg(svg, {
    fitTo: { mode: 'width', value: Math.round(picture.width * scale) },
    // Looking up fonts takes longer than drawing, and few pictures hold words.
    font: { loadSystemFonts: svg.includes('<text') },
  }).render()
  const raw = { width: image.width, height: image.height, channels: 4 as const }
  return sharp(image.pixels, { raw: { ...raw, premultiplied: true } })
}

export async function render(picture: Picture, scale: number): Promise<Buffer> {
  if (picture.frames) return animate(picture, scale)
  const image = pixels(picture, scale)
  return picture.format === 'jpg'
    ? image.flatten({ background: '#fff' }).jpeg({ quality: 84, mozjpeg: true }).toBuffer()
    : image.png({ palette: true, quality: 95, effort: 7, dither: 0.6 }).toBuffer()
}

const frameTime = 60

async function animate(picture: Picture, scale: number): Promise<Buffer> {
  const moments = [picture.body, ...(picture.frames ?? [])]
  const frames = await Promise.all(
    moments.map((body) => pixels(picture, scale, body).png().toBuffer()),
  )
  return sharp(frames, { join: { animated: true } })
    .gif({ loop: 0, delay: moments.map(() => frameTime), dither: 0 })
    .toBuffer()
}

/** Without a fitting font every word is the same empty box, or nothing, so make sure that there is one. */
export function requireTextFont() {
  const drawing = (words: string) => {
    const body = text(20, 30, words, { size: 24, colour: '#000' })
    const sample: Picture = { width: 40, height: 40, body, scales: [1], format: 'png' }
    return new Resvg(svgOf(sample), { font: { loadSystemFonts: true } }).render().pixels
  }
  if (drawing('家').equals(drawing('国'))) {
    throw new Error(`Pictures with words need the font "${textFont}" (Debian: fonts-noto-cjk).`)
  }
}
