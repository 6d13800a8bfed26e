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

/** Weather code, such as "01" for clear or "10" for rain; clear by default. */
export const codeOf = ({ icon }: HomeWeather) => (icon || '01').slice(0, 2)

export function convert2Centigrade(temp: HomeWeather['temp']): string {
  const degrees = Math.round(Number(temp ?? NaN) - 273.15)
  // `+ 0` turns -0 into 0, which would be shown with a minus sign.
  return Number.isNaN(degrees) ? '' : withUnit(degrees + 0, '℃')
}

/** A greeting in the early morning and at night; during the day the weather as text. */
export function getTipMsg(weather: HomeWeather, hour: number): string {
  if (hour >= 4 && hour < 8) return lan_str('verireri_greetings_1')
  if (hour >= 8 && hour < 20 && weather.icon) {
    const text = weatherTexts[codeOf(weather)]
    return text ? lan_str(text) : ''
  }
  return lan_str(hour >= 20 && hour < 23 ? 'verireri_greetings_4' : 'verireri_greetings_5')
}

/** Air quality and humidity outside; the air quality is left out if it is unknown. */
export function airTexts({ aqiLevel, humidity = '--' }: HomeWeather): string[] {
  const isKnown = Number(aqiLevel) >= 1 && Number(aqiLevel) <= 6
  const text = isKnown && lan_str(`device_pollution_${aqiLevel}` as TextKey)
  const air = text ? [`${lan_str('weather_air_quality')}  ${text}`] : []
  return [...air, `${lan_str('weather_humidity')}  ${withUnit(humidity, '%')}`]
}
