import * as c from './palette'
import { down } from './paint'
import { icon, type Picture } from './picture'
import { circle, rect } from './shapes'
import { centred, type Weight } from './symbols'

/** A plain symbol in one colour, for rows, headers and buttons. */
export const plain = (name: string, colour = c.ink, size = 24, weight: Weight = 'bold'): Picture =>
  icon(size, size, centred(name, size / 2, size / 2, size, { line: colour, weight }))

/** A device or thing: dark outline, green inside. */
export const thing = (name: string, size = 40, tone = '#8FE3BD', line = c.ink): Picture =>
  icon(size, size, centred(name, size / 2, size / 2, size * 0.9, { line, tone }))

/** A state or an action: white symbol on a full disc. */
export const disc = (name: string, colour = c.green, size = 24, weight: Weight = 'bold'): Picture =>
  icon(
    size,
    size,
    circle(size / 2, size / 2, size * 0.48, colour),
    centred(name, size / 2, size / 2, size * 0.56, { line: c.white, weight }),
  )

/** A coloured symbol on a pale rounded square, for menus and categories. */
export const chip = (name: string, colour = c.green, size = 40): Picture =>
  icon(
    size,
    size,
    rect(0, 0, size, size, colour, size * 0.3, 'fill-opacity="0.13"'),
    centred(name, size / 2, size / 2, size * 0.6, { line: colour, tone: `${colour}40` }),
  )

/** A white symbol on a lively rounded square, for scenes and shortcuts. */
export const jewel = (name: string, from: string, to: string, size = 48): Picture =>
  icon(
    size,
    size,
    rect(0, 0, size, size, down(from, to), size * 0.32),
    centred(name, size / 2, size / 2, size * 0.6, { line: c.white, tone: '#FFFFFF55' }),
  )
