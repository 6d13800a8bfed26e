/**
 * Renders all pictures of a group side by side into one file, to compare them: `npx tsx
 * tools/pictures/sheet.ts <folder> <group> [from] [to] [background]`.
 */
import { writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { Resvg } from '@resvg/resvg-js'
import { groups } from './groups'
import { isShared, type Picture } from './picture'
import { svgOf } from './render'

/**
 * A sixth argument, the cell size in pixels, is accepted too.
 */
const [folder = '.', group = '', from = '0', to = '60', background = '#F1F1F1', cellSize = '120'] =
  process.argv.slice(2)
const cell = Number(cellSize)
const columns = Math.floor(1440 / cell)

/**
 * Shared entries are dropped before the slice, so `from` and `to` count only drawn pictures, and
 * `to` itself is excluded.
 */
const pictures = Object.entries(groups[group] ?? {})
  .filter((entry): entry is [string, Picture] => !isShared(entry[1]))
  .slice(Number(from), Number(to))

function drawing([name, picture]: [string, Picture], index: number) {
  const room = cell - 16
  // Cells up to 130 enlarge a picture at most twice. In a cell of 120, a 40-point icon could grow
  // 2.6 times to fill the room of 104, but stays at 2 and is centred with 20 pixels on each side.
  const scale = Math.min(room / picture.width, room / picture.height, cell > 130 ? 9 : 2)
  const x = (index % columns) * cell + (cell - picture.width * scale) / 2
  const y = Math.floor(index / columns) * (cell + 14) + (cell - picture.height * scale) / 2
  // Each picture becomes a PNG of its own first, so ids inside the drawings, such as `disc` in the
  // wheels, can't clash on the sheet.
  const image = new Resvg(svgOf(picture), {
    fitTo: { mode: 'width', value: Math.ceil(picture.width * scale) },
    font: { loadSystemFonts: picture.body.includes('<text') },
  })
  const data = image.render().asPng().toString('base64')
  const left = (index % columns) * cell
  const below = Math.floor(index / columns) * (cell + 14) + cell + 8
  // Names from 19 characters on get a smaller font: 120 × 1.7 / 19 is about 10.7 instead of 11.
  return `<image x="${x}" y="${y}" width="${picture.width * scale}" height="${picture.height * scale}" href="data:image/png;base64,${data}"/><text x="${left + 4}" y="${below}" font-size="${Math.min(11, (cell * 1.7) / name.length)}" font-family="DejaVu Sans" fill="#888">${name}</text>`
}

/**
 * Each row has 14 extra pixels for the names: 25 pictures in 12 columns need 3 rows, 402 pixels.
 */
const height = Math.ceil(pictures.length / columns) * (cell + 14)
const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="1440" height="${height}"><rect width="1440" height="${height}" fill="${background}"/>${pictures.map(drawing).join('')}</svg>`
const file = join(folder, `${group}-${from}.png`)
writeFileSync(file, new Resvg(svg, { font: { loadSystemFonts: true } }).render().asPng())
console.log(file, pictures.length)
