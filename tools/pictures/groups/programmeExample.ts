import * as c from '../palette'
import { down } from '../paint'
import { scene, type Picture } from '../picture'
import { circle, line, rect, text } from '../shapes'
import { centred } from '../symbols'
import { paper } from '../parts/spot'

const width = 375
const height = 870

interface Step {
  symbol: string
  colour: string
  words: string
}

interface Example {
  title: string
  when: Step
  also: Step
  then: readonly Step[]
}

interface Wording {
  heading: string
  hint: string
  when: string
  also: string
  then: string
  examples: readonly Example[]
}

const step = (symbol: string, colour: string, words: string): Step => ({ symbol, colour, words })

const wording: Record<'cn' | 'en', Wording> = {
  cn: {
    heading: '自动化示例',
    hint: '当某件事发生，家就为你行动',
    when: '当',
    also: '且',
    then: '就',
    examples: [
      {
        title: '晚归有灯',
        when: step('own:doorLock', c.green, '大门打开'),
        also: step('moon', c.violet, '18:00 到 06:00'),
        then: [
          step('lightbulb', c.orange, '打开玄关灯'),
          step('own:curtainClosed', c.blue, '关闭客厅窗帘'),
        ],
      },
      {
        title: '清凉午后',
        when: step('thermometer-hot', c.red, '室温高于 28℃'),
        also: step('users', c.violet, '有人在家'),
        then: [
          step('own:airConditioner', c.blue, '空调制冷 26℃'),
          step('own:blind', c.green, '放下遮阳帘'),
        ],
      },
    ],
  },
  en: {
    heading: 'Routine examples',
    hint: 'When something happens, your home acts',
    when: 'If',
    also: 'and',
    then: 'then',
    examples: [
      {
        title: 'Light when you come home late',
        when: step('own:doorLock', c.green, 'The front door opens'),
        also: step('moon', c.violet, 'between 18:00 and 06:00'),
        then: [
          step('lightbulb', c.orange, 'Turn on the hall light'),
          step('own:curtainClosed', c.blue, 'Close the curtains'),
        ],
      },
      {
        title: 'A cool afternoon',
        when: step('thermometer-hot', c.red, 'It is warmer than 28℃'),
        also: step('users', c.violet, 'somebody is at home'),
        then: [
          step('own:airConditioner', c.blue, 'Cool to 26℃'),
          step('own:blind', c.green, 'Lower the blind'),
        ],
      },
    ],
  },
}

const cardHeight = 344

const row = (y: number, label: string, { symbol, colour, words }: Step) =>
  text(62, y + 5, label, { size: 14, colour: '#7D8A85', anchor: 'end' }) +
  rect(78, y - 20, 40, 40, colour, 13, 'fill-opacity="0.14"') +
  centred(symbol, 98, y, 26, { line: colour, tone: `${colour}40` }) +
  text(130, y + 6, words, { size: 16, colour: c.ink, anchor: 'start' })

function example(y: number, { title, when, also, then }: Example, words: Wording): string {
  const rows: readonly (readonly [string, Step])[] = [
    [words.when, when],
    [words.also, also],
    ...then.map((action, i) => [i ? '' : words.then, action] as const),
  ]
  return (
    paper(16, y, width - 32, cardHeight, 16) +
    circle(36, y + 36, 5, c.green) +
    text(50, y + 42, title, { size: 18, colour: c.ink, weight: 700, anchor: 'start' }) +
    line(`M98 ${y + 106}V${y + 300}`, '#CFE7DD', 2, 'stroke-dasharray="1 7"') +
    rows.map(([label, entry], i) => row(y + 92 + i * 66, label, entry)).join('')
  )
}

/** A whole page that explains routines by two of them. */
export function programmeExample(language: 'cn' | 'en'): Picture {
  const words = wording[language]
  return scene(
    width,
    height,
    rect(0, 0, width, height, down('#E3F7EE', '#F6FBF9')),
    text(width / 2, 56, words.heading, { size: 25, colour: '#1C4F3D', weight: 700 }),
    text(width / 2, 86, words.hint, { size: 15, colour: '#4C7A68' }),
    ...words.examples.map((entry, i) => example(114 + i * (cardHeight + 20), entry, words)),
  )
}
