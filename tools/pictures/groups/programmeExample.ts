import * as c from '../palette'
import { down } from '../paint'
import { scene } from '../picture'
import { line, rect } from '../shapes'
import { centred } from '../symbols'
import { paper } from '../parts/spot'

const width = 375
const height = 870
const cardHeight = 400

type Step = readonly [symbol: string, colour: string]

/** Symbols of two example routines, with two conditions and two actions each. The app adds the texts. */
const examples: readonly (readonly [Step, Step, Step, Step])[] = [
  [
    ['own:doorLock', c.green],
    ['moon', c.violet],
    ['lightbulb', c.orange],
    ['own:curtainClosed', c.blue],
  ],
  [
    ['thermometer-hot', c.red],
    ['users', c.violet],
    ['own:airConditioner', c.blue],
    ['own:curtainClosed', c.green],
  ],
]

/** Distance of each step from the card's upper edge. */
const places = [92, 166, 286, 350] as const

const step = (y: number, [symbol, colour]: Step) =>
  rect(36, y - 22, 44, 44, colour, 14, 'fill-opacity="0.14"') +
  centred(symbol, 58, y, 28, { line: colour, tone: `${colour}40` })

const example = (y: number, steps: readonly Step[]) =>
  paper(16, y, width - 32, cardHeight, 16) +
  line(`M58 ${y + 118}V${y + 140}`, '#B5DCCB', 3, 'stroke-dasharray="0.5 8"') +
  line(`M36 ${y + 214}H${width - 36}`, '#E6EFEB', 1) +
  steps.map((one, i) => step(y + places[i]!, one)).join('')

/** Page that explains routines with two examples. */
export const programmeExample = scene(
  width,
  height,
  rect(0, 0, width, height, down('#E3F7EE', '#F6FBF9')),
  ...examples.map((steps, i) => example(20 + i * (cardHeight + 20), steps)),
)
