import { mkdtempSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'

import { encodeQR } from 'qr'

const film = join(mkdtempSync(join(tmpdir(), 'camera-')), 'film.y4m')

/**
 * Browser switches for `withApp`: a fake camera, and the permission to use it. `showToCamera` sets
 * its picture.
 */
export const cameraSwitches = [
  '--use-fake-ui-for-media-stream',
  '--use-fake-device-for-media-stream',
  `--use-file-for-fake-video-capture=${film}`,
]

const [WIDTH, HEIGHT] = [640, 480]
const [BLACK, WHITE, GREY] = [16, 235, 128]

/**
 * Shows a QR code with this text to the fake camera; without a text, a plain grey picture. Call it
 * before the scanner opens.
 */
export function showToCamera(text = '') {
  const light = Buffer.alloc(WIDTH * HEIGHT, GREY)
  const modules = text ? encodeQR(text, 'raw', { border: 4 }) : []
  const side = Math.floor((HEIGHT * 0.6) / modules.length)
  const [left, top] = [WIDTH, HEIGHT].map((room) => (room - side * modules.length) >> 1) as [
    number,
    number,
  ]
  modules.forEach((row, y) =>
    row.forEach((isDark, x) => {
      for (let line = 0; line < side; line++) {
        const start = (top + y * side + line) * WIDTH + left + x * side
        light.fill(isDark ? BLACK : WHITE, start, start + side)
      }
    }),
  )
  const colour = Buffer.alloc((WIDTH * HEIGHT) / 2, GREY)
  const picture = Buffer.concat([Buffer.from('FRAME\n'), light, colour])
  const head = Buffer.from(`YUV4MPEG2 W${WIDTH} H${HEIGHT} F10:1 Ip A1:1 C420jpeg\n`)
  writeFileSync(film, Buffer.concat([head, picture, picture]))
}

showToCamera()
