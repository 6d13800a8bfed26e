import { withUnit } from '@/i18n'

/*
 * Devices report and accept whole °C. Values are converted to °F only for display, so that showing
 * a value never changes it.
 */

export const toFahrenheit = (celsius: number) => Math.round((celsius * 9) / 5 + 32)

/** Formats a temperature in °C, in the unit that the user prefers. */
export function degreesText(celsius: number | string, isFahrenheit = false): string {
  const isKnown = celsius !== '' && !Number.isNaN(Number(celsius))
  if (!isFahrenheit) return withUnit(celsius, '℃')
  return withUnit(isKnown ? toFahrenheit(Number(celsius)) : celsius, '℉')
}
