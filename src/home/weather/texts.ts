import { lan_str, withUnit, type TextKey } from '@/i18n'

import { type HomeWeather } from './useWeather'

const weatherTexts: Record<string, TextKey> = {
  '01': 'weather_clear',
  '02': 'weather_scattered_clouds',
  '03': 'weather_broken_clouds',
  '04': 'weather_few_clouds',
  '09': 'weather_shower_rain',
  '10': 'weather_rain',
  '11': 'weather_thunderstorm',
  '13': 'weather_snow',
  '50': 'weather_mist',
}

/** "01" clear, "10" rain and so on; clear while nothing is known. */
export const codeOf = ({ icon }: HomeWeather) => (icon || '01').slice(0, 2)

export function convert2Centigrade(temp: HomeWeather['temp']): string {
  const degrees = Math.round(Number(temp ?? NaN) - 273.15)
  // Rounding up to zero leaves a minus sign.
  return Number.isNaN(degrees) ? '' : withUnit(degrees + 0, '℃')
}

/** Greets in the morning and at night; in between the weather is of more interest. */
export function getTipMsg(weather: HomeWeather, hour: number): string {
  if (hour >= 4 && hour < 8) return lan_str('verireri_greetings_1')
  if (hour >= 8 && hour < 20 && weather.icon) {
    const word = weatherTexts[codeOf(weather)]
    return word ? lan_str(word) : ''
  }
  return lan_str(hour >= 20 && hour < 23 ? 'verireri_greetings_4' : 'verireri_greetings_5')
}

/** Air and humidity outside; the air's quality is left out where nobody tells it. */
export function airTexts({ aqiLevel, humidity = '--' }: HomeWeather): string[] {
  const isKnown = Number(aqiLevel) >= 1 && Number(aqiLevel) <= 6
  const word = isKnown && lan_str(`device_pollution_${aqiLevel}` as TextKey)
  const air = word ? [`${lan_str('weather_air_quality')}  ${word}`] : []
  return [...air, `${lan_str('weather_humidity')}  ${withUnit(humidity, '%')}`]
}
