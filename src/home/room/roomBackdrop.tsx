import { memo, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { isRTL } from '@/i18n'
import { Colors, findPicture, Gradient, ImageRegistry, Picture } from '@/ui'

import { type BackgroundType, type CardTheme } from './cardTheme'

type Colours = readonly [left: string, right: string]

const fine: Colours = [Colors.home_default_end, Colors.home_defalut_start]
const night: Colours = [Colors.home_fine_end, Colors.home_fine_start]

/** Background gradients of a room's card. */
export const gradients: Record<BackgroundType, Colours> = {
  day_all_fine: fine,
  day_aqi_dirty: fine,
  day_temp_hot: [Colors.home_day_temp_hot_end, Colors.home_day_temp_hot_start],
  day_temp_cold: [Colors.home_day_temp_clod_end, Colors.home_day_temp_clod_start],
  day_light_bright: [Colors.home_day_light_bright_end, Colors.home_day_light_bright_start],
  day_light_dark: [Colors.home_day_light_dark_end, Colors.home_day_light_dark_start],
  night_all_fine: night,
  night_aqi_dirty: night,
  night_temp_hot: [Colors.home_night_temp_hot_end, Colors.home_night_temp_hot_start],
  night_temp_cold: [Colors.home_night_temp_clod_end, Colors.home_night_temp_clod_start],
}

/** Style of texts on the gradient. The shadow keeps white text readable on light colours. */
export const onBackdrop = {
  color: Colors.white,
  textShadowColor: 'rgba(0,0,0,0.4)',
  textShadowRadius: 3,
}

/** Colour of the gradient where lines of text end: at the right, or at the left in RTL. */
export const colourAtEnd = (background: BackgroundType) => gradients[background][isRTL ? 0 : 1]

const { homeView } = ImageRegistry

/** Backgrounds that are too light for white and yellow text. */
const lightBackgrounds: BackgroundType[] = [
  'day_all_fine',
  'day_aqi_dirty',
  'day_light_bright',
  'day_temp_hot',
  'day_temp_cold',
]
/** Opacity of the shade on light backgrounds: constant behind the readings, fading out below them. */
const SHADE = 0.34
const shade = [SHADE, SHADE, SHADE, SHADE / 2.5, 0].map((part) => `rgba(0,0,0,${part})`) as [
  string,
  string,
]

const darkened = (colour: string) =>
  [1, 3, 5].reduce((made, at) => {
    const part = Math.round(parseInt(colour.slice(at, at + 2), 16) * (1 - SHADE))
    return made + part.toString(16).padStart(2, '0')
  }, '#')

/**
 * Colour into which the end of the row of readings fades out. It matches the background there,
 * including the dark overlay on light backgrounds.
 */
export const colourAtReadings = (background: BackgroundType) =>
  lightBackgrounds.includes(background)
    ? darkened(colourAtEnd(background))
    : colourAtEnd(background)

interface RoomBackdropProps extends CardTheme {
  /** Number of the room's picture. */
  icon?: string
}

/** Background of a room's card, which shows the time of day, the climate and a picture of the room. */
export const RoomBackdrop = memo(function RoomBackdrop(props: RoomBackdropProps) {
  const { backgroundType, imgState, icon } = props
  const [stars] = useState(() => 1 + Math.floor(Math.random() * 4))
  const isNight = backgroundType.startsWith('night')
  const room = icon && findPicture('houseImg', `icon_room_${isNight ? 'night' : 'day'}_${icon}`)
  const state = findPicture('homeView', `tile_state_img_${imgState}`)

  return (
    <View style={styles.layer}>
      <Gradient colours={gradients[backgroundType]} style={StyleSheet.absoluteFill} />
      {isNight && (
        <Picture source={findPicture('homeView', `tile_bg_star_${stars}`)} style={styles.sky} />
      )}
      {!!room && <Picture source={room} style={styles.room} />}
      {backgroundType.includes('dirty') && (
        <Picture source={homeView.tile_bg_dirty} style={styles.sky} />
      )}
      {lightBackgrounds.includes(backgroundType) && (
        <Gradient isUpright colours={shade} style={styles.shade} />
      )}
      {!!state && <Picture source={state} style={styles.state} resizeMode="contain" />}
    </View>
  )
})

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  sky: { position: 'absolute', top: 0, start: 0, width: '100%', height: 110, opacity: 0.45 },
  shade: { position: 'absolute', top: 0, start: 0, end: 0, height: 152 },
  room: { position: 'absolute', bottom: 0, end: 0, width: 240, height: 160, opacity: 0.2 },
  state: { position: 'absolute', top: 0, end: 8, width: 92, height: 72 },
})
