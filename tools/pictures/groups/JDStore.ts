/*
 * Describes the pictures of a store as layers of shapes: wide banners, round category buttons and
 * the parts of a daily offer. banner() and category() hold the layout that repeats, while the
 * table supplies colours, words and goods. Layers are painted in the order in which they are
 * passed, so the background comes first. The keys become file names in writeGroup, so renaming one
 * also renames its file.
 */
import * as c from '../palette'
import { down, slant } from '../paint'
import { icon, scene, type PictureTable } from '../picture'
import * as m from '../marks'
import { at, circle, rect, text } from '../shapes'
import { centred } from '../symbols'
import { cameraHead, gatewayPuck, lockBody, panelS, speaker } from '../parts/device'
import { plant, sofa } from '../parts/furniture'
import { floorLamp } from '../parts/room'

/**
 * The words start at x 22 and the goods stand between 196 and 320, so a longer title soon runs
 * into them. The pale circles around 290 40 reach past the right edge on purpose: 290 + 96 is 386.
 */
const bannerWidth = 345
/**
 * The goods are placed by hand with y between 126 and 144, close to this lower edge. They don't
 * follow a change of the height.
 */
const bannerHeight = 150

/** Banner of the store. Its text is always Chinese, like the store itself. */
const banner = (from: string, to: string, title: string, hint: string, ...goods: string[]) =>
  scene(
    bannerWidth,
    bannerHeight,
    rect(0, 0, bannerWidth, bannerHeight, slant(from, to), 12),
    circle(290, 40, 96, '#FFFFFF', 'opacity="0.12"'),
    circle(290, 40, 62, '#FFFFFF', 'opacity="0.12"'),
    text(22, 66, title, { size: 25, colour: c.white, weight: 700, anchor: 'start' }),
    text(22, 94, hint, { size: 14, colour: '#FFFFFFDD', anchor: 'start' }),
    ...goods,
  )

/**
 * Round button with a white symbol. The radius of 27 leaves one point free on each side of the 56.
 * The tone is white with an alpha of hex 50, about 31 percent, so the gradient shines through the
 * symbol's areas.
 */
const category = (name: string, from: string, to: string) =>
  icon(
    56,
    56,
    circle(28, 28, 27, down(from, to)),
    centred(name, 28, 28, 32, { line: c.white, tone: '#FFFFFF50' }),
  )

/**
 * Corner radii follow the sizes written beside them: daily_spike_button has 15, half of its height
 * of 30, which gives it fully round ends. In the titles, the words start to the right of the
 * symbol or are centred on the button, at x 42 of 84.
 */
export const JDStore: PictureTable = {
  banner01: banner(
    '#3CCF9A',
    '#1A9E83',
    '智能好物节',
    '让家更懂你',
    at(232, 132, 0.8, panelS()),
    at(300, 134, 0.72, speaker()),
  ),
  banner02: banner(
    '#6C8BF0',
    '#4557C4',
    '安心守护',
    '门锁与摄像机精选',
    at(236, 132, 0.94, cameraHead()),
    at(300, 134, 0.82, lockBody()),
  ),
  banner03: banner(
    '#FFB45E',
    '#F08148',
    '舒适客厅',
    '灯光与窗帘新搭配',
    floorLamp(318, 126, 72),
    at(252, 132, 0.74, sofa()),
    at(196, 132, 0.5, plant()),
    at(320, 144, 0.2, gatewayPuck()),
  ),
  catogory_air: category('own:airConditioner', '#7FC4FA', '#4A97E8'),
  catogory_fresh: category('own:purifier', '#5FDDAA', '#22B07A'),
  catogory_clean: category('own:robotVacuum', '#A79BF2', '#7668D6'),
  catogory_extractor_hood: category('own:rangeHood', '#FFB47A', '#F0814A'),
  daily_spike_bg: scene(
    345,
    130,
    rect(0, 0, 345, 130, down('#FFF0E6', '#FFFFFF'), 12),
    circle(320, 16, 60, '#FF8A5C', 'opacity="0.1"'),
  ),
  daily_spike_button: scene(
    84,
    30,
    rect(0, 0, 84, 30, slant('#FF8A5C', '#F0473F'), 15),
    text(42, 20.5, '马上抢', { size: 14, colour: c.white, weight: 700 }),
  ),
  daily_spike_title: scene(
    112,
    26,
    centred('lightning', 12, 13, 22, { line: '#F0473F', weight: 'fill' }),
    text(26, 20.5, '每日秒杀', { size: 20, colour: '#E0452F', weight: 700, anchor: 'start' }),
  ),
  shoppinglist: icon(
    28,
    28,
    circle(14, 14, 13.5, slant('#FF8A5C', '#F0473F')),
    centred('shopping-cart-simple', 14, 14, 17, { line: c.white, weight: 'bold' }),
  ),
  catogory_select_up: m.smallCaret('up', c.green),
  catogory_select_down: m.smallCaret('down', c.ink),
}
