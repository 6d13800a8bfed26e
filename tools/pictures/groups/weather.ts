/*
 * Builds one 64 × 64 weather icon for each code by stacking a white sky symbol and, where needed,
 * drops, flakes or mist lines. Skies with something below them are lifted to make room.
 */
import { icon, type PictureTable } from '../picture'
import { circle, line } from '../shapes'
import { symbol } from '../symbols'

const size = 64

/**
 * The symbol is 76 wide and starts at -6, so it overhangs the icon by 6 on each side. A lift of 8
 * moves its top from -6 to -14.
 */
const sky = (name: string, lift = 0) =>
  symbol(`weather:${name}-fill`, -6, -6 - lift, size + 12, { line: '#FFFFFF' })

/**
 * Each drop leans left by a third of its length, and every second one starts 3 lower: a length of
 * 11 gives a shift of about -3.7.
 */
const drops = (xs: readonly number[], length: number) =>
  xs
    .map((x, i) => line(`M${x} ${46 + (i % 2) * 3}l${-length / 3} ${length}`, '#8FD0FF', 3.2))
    .join('')

const flakes = [20, 32, 44].map((x, i) => circle(x, 49 + (i % 2) * 7, 2.9, '#FFFFFF')).join('')

/** Two-digit code of the weather service → layers of the picture. */
const conditions: Record<string, readonly string[]> = {
  '01': [sky('clear-day')],
  '02': [sky('partly-cloudy-day')],
  '03': [sky('cloudy')],
  '04': [sky('overcast')],
  '09': [sky('cloudy', 8), drops([24, 34, 44], 5)],
  '10': [sky('cloudy', 8), drops([20, 29, 38, 47], 11)],
  '11': [sky('thunderstorms', 6), drops([20, 47], 8)],
  '13': [sky('cloudy', 8), flakes],
  '50': [sky('cloudy', 12), line('M14 44H50M20 51H56M10 58H42', '#FFFFFF', 3.4, 'opacity="0.85"')],
}

/**
 * The codes must stay strings, as a number would lose the leading zero of '01'.
 */
export const weather: PictureTable = Object.fromEntries(
  Object.entries(conditions).map(([code, layers]) => [code, icon(size, size, ...layers)]),
)
