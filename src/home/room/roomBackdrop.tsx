import { LinearGradient } from 'expo-linear-gradient'
import { memo, useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { isRTL } from '@/i18n'
import { Colors, findPicture, ImageRegistry } from '@/ui'

import { type BackgroundType, type Mood } from './mood'

type Gradient = readonly [start: string, end: string]

const fine: Gradient = [Colors.home_defalut_start, Colors.home_default_end]
const night: Gradient = [Colors.home_fine_start, Colors.home_fine_end]

const gradients: Record<BackgroundType, Gradient> = {
  day_all_fine: fine,
  day_aqi_dirty: fine,
  day_temp_hot: [Colors.home_day_temp_hot_start, Colors.home_day_temp_hot_end],
  day_temp_cold: [Colors.home_day_temp_clod_start, Colors.home_day_temp_clod_end],
  day_light_bright: [Colors.home_day_light_bright_start, Colors.home_day_light_bright_end],
  day_light_dark: [Colors.home_day_light_dark_start, Colors.home_day_light_dark_end],
  night_all_fine: night,
  night_aqi_dirty: night,
  night_temp_hot: [Colors.home_night_temp_hot_start, Colors.home_night_temp_hot_end],
  night_temp_cold: [Colors.home_night_temp_clod_start, Colors.home_night_temp_clod_end],
}

/** The card's colour where its lines end. */
export const colourAtEnd = (background: BackgroundType) => gradients[background][isRTL ? 1 : 0]

const { homeView } = ImageRegistry
const RIGHT = { x: 1, y: 0 }
const LEFT = { x: 0, y: 0 }

interface RoomBackdropProps extends Mood {
  /** Number of the room's picture. */
  icon?: string
}

/** Lies behind a room card and tells the time of day, the climate and which room it is. */
export const RoomBackdrop = memo(function RoomBackdrop(props: RoomBackdropProps) {
  const { backgroundType, imgState, icon } = props
  const [stars] = useState(() => 1 + Math.floor(Math.random() * 4))
  const isNight = backgroundType.startsWith('night')
  const room = icon && findPicture('houseImg', `icon_room_${isNight ? 'night' : 'day'}_${icon}`)
  const state = findPicture('homeView', `tile_state_img_${imgState}`)

  return (
    <View style={styles.layer}>
      <LinearGradient
        colors={gradients[backgroundType]}
        start={RIGHT}
        end={LEFT}
        style={StyleSheet.absoluteFill}
      />
      {isNight && (
        <Image source={findPicture('homeView', `tile_bg_star_${stars}`)} style={styles.sky} />
      )}
      {!!room && <Image source={room} style={styles.room} />}
      {backgroundType.includes('dirty') && (
        <Image source={homeView.tile_bg_dirty} style={styles.sky} />
      )}
      {!!state && <Image source={state} style={styles.state} resizeMode="contain" />}
    </View>
  )
})

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  sky: { position: 'absolute', top: 0, start: 0, width: '100%', height: 110, opacity: 0.45 },
  room: { position: 'absolute', bottom: 0, end: 0, width: 240, height: 160, opacity: 0.2 },
  state: { position: 'absolute', top: 0, end: 8, width: 92, height: 72 },
})
