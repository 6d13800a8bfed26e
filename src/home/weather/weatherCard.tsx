/*
 * Draws the weather card from three changing inputs: the weather from `useWeather`, daylight and
 * the current hour. `codeOf` reduces the weather to a two-character code, and that code together
 * with daylight selects both the background and the small picture. The texts come from the helpers
 * in `./texts`, which also cope with missing values, so the card can be drawn before any weather
 * has arrived. The card keeps no state of its own; pressing the city line navigates to the page
 * where the city is chosen.
 */
import { Image, StyleSheet, View } from 'react-native'

import { NavigationService } from '@/app/navigation'
import { isRTL, lan_str } from '@/i18n'
import {
  Colors,
  findPicture,
  BackgroundPicture,
  ImageRegistry,
  Pressable,
  Radius,
  Text,
  Type,
} from '@/ui'

import { useClock, useDaylight } from '../clock'

import { airTexts, codeOf, convert2Centigrade, getTipMsg } from './texts'
import { useWeather } from './useWeather'

const { customize, common } = ImageRegistry

/**
 * Night is tested first and wins over every code. By day the limits must stay in ascending order,
 * as the first match counts: 4 gives fine, 10 gives rain, 13 snow and 50 mist. Codes from 51 up,
 * and NaN from a code that isn't a number, fail every comparison and end at the fine background.
 */
function backgroundOf(code: number, isDay: boolean) {
  if (!isDay) return customize.weather_bg_night
  if (code < 5) return customize.weather_bg_fine
  if (code < 12) return customize.weather_bg_rain
  if (code < 14) return customize.weather_bg_snow
  return code < 51 ? customize.weather_bg_mist : customize.weather_bg_fine
}

/**
 * Weather picture for a code. At night, no picture may show a sun: "01" (clear) gets no picture, as
 * the background already shows a moon, and "02" gets the picture of "03".
 */
function pictureOf(code: string, isDay: boolean) {
  // Codes missing from this map keep their own picture at night: "10" finds no entry, so `??`
  // returns "10", while "02" becomes "03".
  const atNight: Record<string, string> = { '01': '', '02': '03' }
  return findPicture('weather', isDay ? code : (atNight[code] ?? code))
}

/** Card with the weather at the house and a greeting. */
export function HomeWeatherCard() {
  const weather = useWeather()
  const isDay = useDaylight()
  // Local hour from 0 to 23, as the ranges in `getTipMsg` expect. It is independent of `isDay`: at
  // 19 the text still describes the weather, even if the sun has set and the background is the
  // night one.
  const hour = useClock((now) => now.getHours())
  // Without an icon this is "01", so a card that is still waiting for its weather looks clear by
  // day and has an empty temperature.
  const code = codeOf(weather)
  const picture = pictureOf(code, isDay)

  // The background is the first child, so that everything after it is drawn on top. If there is no
  // picture, the temperature switches to the larger `alone` style to fill the place.
  return (
    <View style={styles.card}>
      <BackgroundPicture
        source={backgroundOf(Number(code), isDay)}
        resizeMode="cover"
        style={isRTL && styles.mirrored}
      />
      <View style={styles.top}>
        <View style={styles.now}>
          {!!picture && <Image source={picture} style={styles.picture} />}
          <Text style={[styles.temperature, !picture && styles.alone]}>
            {convert2Centigrade(weather.temp)}
          </Text>
        </View>
        <Text role="heading" style={styles.greeting} numberOfLines={2}>
          {getTipMsg(weather, hour)}
        </Text>
      </View>
      <View style={styles.bottom}>
        <View style={styles.air}>
          {airTexts(weather).map((text) => (
            <Text key={text} style={[styles.detail, styles.shrinking]} numberOfLines={1}>
              {text}
            </Text>
          ))}
        </View>
        <View style={styles.cityLine}>
          <Pressable
            role="button"
            aria-label={weather.cityDisplayName || lan_str('home_weather_city')}
            hitSlop={12}
            style={styles.city}
            onPress={() => NavigationService.navigate('House_Weather_Country')}
          >
            <Image source={common.weather_location_icon} style={styles.pin} />
            <Text style={[styles.detail, styles.shrinking]} numberOfLines={1}>
              {weather.cityDisplayName}
            </Text>
            <Text style={[styles.detail, styles.outdoors]}>{lan_str('weather_out_home')} </Text>
          </Pressable>
        </View>
      </View>
    </View>
  )
}

/**
 * The heights depend on each other: 156 less twice the padding of 16 leaves 124, of which `top`
 * takes 78 and `bottom` at most 40. Those 40 hold two wrapped lines of 19.
 */
const styles = StyleSheet.create({
  card: {
    height: 156,
    justifyContent: 'space-between',
    padding: 16,
    borderRadius: Radius.room,
    overflow: 'hidden',
  },
  top: { height: 78, flexDirection: 'row', alignItems: 'center', gap: 16 },
  now: { alignItems: 'center', minWidth: 60 },
  picture: { width: 56, height: 56 },
  temperature: {
    ...Type.title,
    height: 24,
    color: Colors.white,
    lineHeight: 24,
    fontWeight: '500',
  },
  alone: { height: 36, fontSize: 30, lineHeight: 36 },
  greeting: {
    flexShrink: 1,
    color: Colors.white,
    fontSize: 30,
    lineHeight: 36,
    fontWeight: '600',
    // Room for Thai tone marks, which are higher than the line.
    paddingTop: 5,
    marginTop: -5,
  },
  // Wraps, so that the city gets a line of its own in languages with longer texts.
  bottom: {
    maxHeight: 40,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: 12,
  },
  detail: { ...Type.hint, color: Colors.white, lineHeight: 19 },
  air: { maxWidth: '100%', flexDirection: 'row', gap: 12 },
  shrinking: { flexShrink: 1 },
  cityLine: { maxWidth: '100%', flexDirection: 'row' },
  city: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 2 },
  outdoors: { marginStart: 2 },
  pin: { width: 14, height: 14 },
  mirrored: { transform: [{ scaleX: -1 }] },
})
