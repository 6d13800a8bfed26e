import { jewel } from '../looks'
import { type PictureTable } from '../picture'

/** Theme of a scene → two shades for the gradient of its icon. */
const moods = {
  home: ['#4FDDA2', '#1FB077'],
  away: ['#6DB4F7', '#3C86E0'],
  light: ['#FFCB5C', '#F2A324'],
  rest: ['#9A90F0', '#6E62D2'],
  food: ['#FF9E80', '#EE6F52'],
  fun: ['#F58BB8', '#DE5A93'],
  air: ['#62D3DF', '#2BA9BC'],
  still: ['#B5C0BC', '#8D9A95'],
} as const

/** Symbols and themes of the scene icons. The first one is icon 01. */
const scenes: readonly (readonly [symbol: string, mood: keyof typeof moods])[] = [
  ['house-line', 'home'],
  ['door-open', 'away'],
  ['lightbulb', 'light'],
  ['power', 'still'],
  ['lamp-pendant', 'light'],
  ['fork-knife', 'food'],
  ['users-three', 'fun'],
  ['sun-horizon', 'food'],
  ['moon-stars', 'rest'],
  ['own:curtain', 'fun'],
  ['sign-in', 'home'],
  ['sign-out', 'away'],
  ['own:nightLight', 'rest'],
  ['toilet', 'air'],
  ['bed', 'rest'],
  ['shield-check', 'home'],
  ['shield-slash', 'still'],
  ['own:airConditioner', 'air'],
  ['own:television', 'away'],
  ['music-notes', 'fun'],
  ['drop-slash', 'food'],
  ['drop-half-bottom', 'air'],
  ['thermometer-hot', 'food'],
  ['barbell', 'home'],
  ['clock', 'away'],
  ['film-slate', 'rest'],
  ['fan', 'air'],
  ['own:curtainClosed', 'still'],
  ['graph', 'home'],
]

const picture = ([symbol, mood]: (typeof scenes)[number]) => {
  const [from, to] = moods[mood]
  return jewel(symbol, from, to)
}

export const sceneIcon: PictureTable = {
  ...Object.fromEntries(
    scenes.map((scene, i) => [`scene_icon_${String(i + 1).padStart(2, '0')}`, picture(scene)]),
  ),
  scene_icon_30: picture(['sparkle', 'light']),
  scene_icon_delete: jewel('link-break', '#D3DAD7', '#B4BEBA'),
}
