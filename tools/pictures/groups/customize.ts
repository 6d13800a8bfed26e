/*
 * Assembles one large table of icons and backgrounds from pictures described here and from three
 * neighbouring modules. Regular families, the tile kinds and the tabs, are computed from lists of
 * symbol names; round buttons and badges come from small helpers; the rest is written out.
 * Everything is spread into a single object, whose keys serve as file names, so a key has to be
 * unique across all the parts.
 */
import * as c from '../palette'
import { disc, plain, thing } from '../looks'
import { down, slant } from '../paint'
import { icon, photo, type PictureTable } from '../picture'
import { at, circle, ellipse, line, path, rect } from '../shapes'
import { centred } from '../symbols'
import { brandMark } from '../parts/house'
import { emptyPictures } from './customizeEmpty'
import { pages } from './customizePages'
import { weatherCards } from './customizeWeather'

/** Tile kind → symbol. Kind 24 uses the picture of 23, and kind 29 that of 4. */
const kindSymbols: Record<number, string> = {
  1: 'lightbulb',
  2: 'own:curtain',
  3: 'own:airConditioner',
  4: 'music-notes',
  5: 'own:doorLock',
  6: 'own:television',
  7: 'own:ventilation',
  8: 'security-camera',
  9: 'own:socket',
  10: 'own:curtain',
  11: 'shield-check',
  12: 'own:floorHeating',
  13: 'own:exhaustFan',
  14: 'fan',
  15: 'own:pump',
  16: 'own:waterHeater',
  17: 'own:kettle',
  18: 'own:valve',
  19: 'own:breaker',
  20: 'own:purifier',
  21: 'own:robotVacuum',
  22: 'own:remote',
  23: 'own:controller',
  25: 'own:rangeHood',
  26: 'own:ambientLight',
  27: 'own:thermostat',
  28: 'own:dryingRack',
}

/**
 * Object.entries turns the numbers into strings, so kind 1 becomes the entry '1' with the picture
 * thing('lightbulb'). 24 and 29 produce no file; fileOf looks up '23' and '4' in the table it is
 * given, so these must stay in the same table. Kinds 2 and 10 use the same symbol but are separate
 * entries, and each gets its own file.
 */
const kinds: PictureTable = {
  ...Object.fromEntries(Object.entries(kindSymbols).map(([kind, name]) => [kind, thing(name)])),
  24: { sameAs: '23' },
  29: { sameAs: '4' },
}

/**
 * Both states have the same size and centre, so the symbol doesn't jump when the tab is chosen;
 * colour and filling make the difference.
 */
const tab = (name: string, chosen: boolean) =>
  icon(
    26,
    26,
    centred(name, 13, 13, 25, chosen ? { line: c.green, weight: 'fill' } : { line: '#8B9691' }),
  )

/**
 * File name → symbol. The miniature home screen in customizePages.ts repeats these four symbols in
 * the same order and has to be changed along with them.
 */
const tabSymbols = { home: 'house', device: 'squares-four', smart: 'sparkle', mine: 'user' }

/**
 * Makes two entries from each tab: home gives home, in grey, and home_sl, filled in green. flatMap
 * removes the extra level of arrays, as Object.fromEntries needs a flat list of pairs.
 */
const tabs: PictureTable = Object.fromEntries(
  Object.entries(tabSymbols).flatMap(([name, symbolName]) => [
    [name, tab(symbolName, false)],
    [`${name}_sl`, tab(symbolName, true)],
  ]),
)

/** Round button for a security mode on the home screen: a white symbol on the colour of the mode. */
const armed = (name: string, from: string, to: string) =>
  icon(
    40,
    40,
    circle(20, 20, 19.5, down(from, to)),
    centred(name, 20, 20, 24, { line: c.white, tone: '#FFFFFF45' }),
  )

/** Badge at the corner of a tile. */
const badge = (name: string, colour: string) => disc(name, colour, 22)

/**
 * With equal keys the later one wins silently, so the order of the spreads matters as soon as two
 * parts share a name. In svc_detail_header_bg the two curves run from -10 to 390 although the
 * picture is 375 wide, which keeps their ends out of sight. The circles of home_tile_openState lie
 * on top of each other: pale halo, green dot, then a small highlight up and to the left of the
 * centre.
 */
export const customize: PictureTable = {
  ...weatherCards,
  icon_smart_open: disc('lightning', c.green, 20, 'fill'),
  icon_smart_close: disc('power', c.paleGrey, 20),
  ...kinds,
  home_tile_offline: badge('link-break', '#AEB8B4'),
  home_tile_openState: icon(
    22,
    22,
    circle(11, 11, 10.5, c.green, 'opacity="0.22"'),
    circle(11, 11, 6, c.green),
    circle(9.4, 9.2, 1.7, '#FFFFFFB0'),
  ),
  home_tile_deleteState: badge('minus', c.red),
  home_tile_addState: badge('plus', c.green),
  home_tile_warning: icon(
    22,
    22,
    centred('warning', 11, 11, 22, { line: c.orange, tone: '#FFE2B8', weight: 'bold' }),
  ),
  ...tabs,
  icon_gw_disarm: armed('shield-slash', '#A9B6B1', '#84938D'),
  icon_gw_home_armed: armed('house-line', '#47D79A', '#1FA96D'),
  icon_gw_leave_armed: armed('shield-check', '#F6AB4E', '#E27A1C'),
  icon_listen: plain('ear', c.green),
  icon_search: plain('magnifying-glass', c.grey, 20),
  icon_screen: plain('funnel-simple', c.ink, 20),
  icon_clear: disc('x', c.paleGrey, 18),
  mine_icon_house: thing('house-line', 28),
  mine_icon_member: thing('users', 28),
  mine_icon_feed: thing('chat-circle-dots', 28),
  mine_icon_setting: thing('gear-six', 28),
  mine_icon_siri: thing('microphone', 28),
  mine_ic_launcher: icon(
    76,
    76,
    rect(0, 0, 76, 76, slant('#48E0A4', '#12A56E'), 18),
    circle(62, 8, 30, '#FFFFFF', 'opacity="0.12"'),
    at(38, 38, 0.62, brandMark(c.white, '#FFE08A')),
  ),
  svc_detail_header_bg: photo(
    375,
    200,
    rect(0, 0, 375, 200, down('#1EA66B', '#17816B')),
    circle(330, 10, 110, '#FFFFFF', 'opacity="0.07"'),
    circle(330, 10, 66, '#FFFFFF', 'opacity="0.07"'),
    ellipse(40, 216, 130, 70, '#FFFFFF', 'opacity="0.05"'),
    line('M-10 150Q90 96 190 140T390 110', '#FFFFFF', 1.4, 'opacity="0.14"'),
    line('M-10 166Q90 112 190 156T390 126', '#FFFFFF', 1.4, 'opacity="0.09"'),
    path('M0 200V186Q120 160 240 184T375 176V200Z', '#FFFFFF', 'opacity="0.05"'),
  ),
  ...pages,
  message_icon_filter: plain('sliders-horizontal', c.ink, 20),
  icon_mess_calendar: plain('calendar-blank', c.green, 20),
  ...emptyPictures,
}
