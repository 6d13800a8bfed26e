import { withUnit } from '@/i18n'

/*
 * Devices measure, keep and take whole °C. People may read them in °F: it is made for the screen
 * alone, so that no value changes by being shown.
 */

export const toFahrenheit = (celsius: number) => Math.round((celsius * 9) / 5 + 32)

/** A temperature in °C in the words of the scale that its reader wants. */
export function degreesText(celsius: number | string, isFahrenheit = false): string {
  const isKnown = celsius !== '' && !Number.isNaN(Number(celsius))
  if (!isFahrenheit) return withUnit(celsius, '℃')
  return withUnit(isKnown ? toFahrenheit(Number(celsius)) : celsius, '℉')
}
