import { type TextStyle } from 'react-native'

/** Margins, paddings and gaps, in points. */
export const Space = { xs: 4, s: 8, m: 12, l: 16, xl: 24, xxl: 30 } as const

/**
 * Corner radii. `tile` is also used for small cards and for what lies inside a card, `card` for
 * most other cards, and `room` for a room's card and others of its size.
 */
export const Radius = { tile: 12, dialog: 10, sheet: 15, card: 16, room: 20, pill: 999 } as const

const type = (fontSize: number, fontWeight: TextStyle['fontWeight'] = '400') => ({
  fontSize,
  fontWeight,
})

/** Text styles. Every text uses one of these, except in dials and pictures. */
export const Type = {
  display: type(36, '600'),
  house: type(22, '600'),
  room: type(20, '600'),
  title: type(18, '600'),
  section: type(17, '600'),
  row: type(16),
  body: type(14),
  hint: type(13),
  small: type(12),
  tiny: type(11),
} as const

/** Heights; `touch` is the minimum for anything that can be pressed. */
export const Height = { touch: 44, button: 48, row: 54, header: 60, listCard: 68 } as const

export const Shadow = {
  card: { boxShadow: '0 2px 10px rgba(0, 0, 0, 0.12)' },
  menu: { boxShadow: '0 6px 20px rgba(0, 0, 0, 0.14)' },
} as const

/** Animation durations in milliseconds; `change` is for a change of state. */
export const Duration = { dialog: 135, sheet: 175, switch: 150, change: 220 } as const
