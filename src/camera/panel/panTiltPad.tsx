import { useEffect, useRef, useState } from 'react'
import { Image, Pressable, StyleSheet, View, type ViewStyle } from 'react-native'

import { lan_str } from '@/i18n'
import { Directed, ImageRegistry } from '@/ui'

import { directions, type Direction } from '../live/feed'

const { deviceStateImg } = ImageRegistry
const SIZE = 150
const ZONE = SIZE / 3

const zones: Record<Direction, ViewStyle> = {
  up: { top: 0, left: ZONE },
  down: { bottom: 0, left: ZONE },
  right: { top: ZONE, right: 0 },
  left: { top: ZONE, left: 0 },
}

const pictures = {
  up: () => deviceStateImg.aiCamera_yuntai_top,
  down: () => deviceStateImg.aiCamera_yuntai_bottom,
  right: () => deviceStateImg.aiCamera_yuntai_right,
  left: () => deviceStateImg.aiCamera_yuntai_left,
}

interface PanTiltPadProps {
  isPlaying: boolean
  panTilt(direction: Direction, isStart: boolean): void
}

/** Control pad with a button for each direction. The camera pans or tilts while a button is pressed. */
export function PanTiltPad({ isPlaying, panTilt }: PanTiltPadProps) {
  const [held, setHeld] = useState<Direction>()
  const latest = useRef({ held, panTilt })
  useEffect(() => {
    latest.current = { held, panTilt }
  })
  // Stop on unmount, or the camera would continue to move.
  useEffect(
    () => () => {
      const { held: last, panTilt: end } = latest.current
      if (last) end(last, false)
    },
    [],
  )

  const resting = isPlaying
    ? deviceStateImg.aiCamera_yuntai_normal_green
    : deviceStateImg.aiCamera_yuntai_normal_gray
  return (
    <Directed to="ltr" style={styles.pad}>
      <View style={styles.pad}>
        <Image source={held ? pictures[held]() : resting} style={styles.picture} />
        {directions.map((direction) => (
          <Pressable
            key={direction}
            role="button"
            aria-label={lan_str(`camera_turn_${direction}`)}
            style={[styles.zone, zones[direction]]}
            onPressIn={() => {
              setHeld(direction)
              panTilt(direction, true)
            }}
            onPressOut={() => {
              setHeld(undefined)
              panTilt(direction, false)
            }}
            // Browsers drop very short taps on elements without `onPress`.
            onPress={() => {}}
            // Otherwise the context menu, which Android's browsers open after a while, ends the
            // press.
            onLongPress={() => {}}
          />
        ))}
      </View>
    </Directed>
  )
}

const styles = StyleSheet.create({
  pad: { alignSelf: 'center', width: SIZE, height: SIZE },
  picture: { width: SIZE, height: SIZE },
  zone: { position: 'absolute', width: ZONE, height: ZONE },
})
