import { isRTL, lan_str, textLanguage, type TextKey } from './lookup'

/**
 * Joins a value and its unit. In RTL, also isolates them from the text around them: otherwise "25℃"
 * would be shown as "℃25", and "-55" as "55-".
 */
export const withUnit = (value: string | number, unit = '') =>
  isRTL ? `\u2066${value}${unit}\u2069` : `${value}${unit}`

/** Number with a word as its unit: "30 min". */
export const withWordUnit = (value: number, unit: TextKey) => `${value} ${lan_str(unit).trim()}`

interface Limit {
  /** Text key of the measured quantity, put before the limit: "TemperatureAbove25". */
  of?: TextKey
  /**
   * Puts a space between "Above" or "Below" and the value. Only has an effect in English and
   * Chinese: other languages always have this space.
   */
  isSpaced?: boolean
}

/** A limit for a measured value, in the word order of the language: "Above16℃", "16℃ 초과". */
export function limitText(
  side: 'above' | 'below',
  value: string,
  { of, isSpaced = false }: Limit = {},
): string {
  const word = lan_str(`device_${side}`).trim()
  const measured = of ? lan_str(of) : ''
  switch (textLanguage()) {
    case 'en':
    case 'zh':
    case 'tw':
      return `${measured}${word}${isSpaced ? ' ' : ''}${value}`
    case 'ko':
      return `${measured} ${value} ${word}`.trim()
    default:
      return `${measured} ${of ? word.toLowerCase() : word} ${value}`.trim()
  }
}

/** A numbered speed or strength: "4 Level", "Nível 4". */
export const levelText = (level: string | number): string =>
  ['en', 'zh', 'tw', 'ko'].includes(textLanguage())
    ? `${level} ${lan_str('smart_level')}`
    : lan_str('device_ykmy_vol_grade', { name: level })
