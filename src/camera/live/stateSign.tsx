import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native'

import { lan_str, type TextKey } from '@/i18n'
import { Colors, ImageRegistry, Pressable, Radius, Space, Text, Type } from '@/ui'

import { Live, type LiveState } from './feed'

const { deviceStateImg } = ImageRegistry

const signs: Record<
  Exclude<LiveState, typeof Live.playing>,
  { picture(): ImageSourcePropType; text: TextKey }
> = {
  [Live.connecting]: {
    picture: () => deviceStateImg.aiCamera_connect_status_0,
    text: 'device_camera_connecting',
  },
  [Live.failed]: {
    picture: () => deviceStateImg.aiCamera_connect_status_1,
    text: 'device_camera_connect_fail',
  },
  [Live.offline]: {
    picture: () => deviceStateImg.aiCamera_connect_status_1,
    text: 'device_camera_offline',
  },
  [Live.covered]: {
    picture: () => deviceStateImg.aiCamera_connect_status_4,
    text: 'ai_camera_close',
  },
  [Live.noWifi]: {
    picture: () => ImageRegistry.deviceIcon.icon_camera_no_wifi,
    text: 'device_lock_no_set_wifi',
  },
}

interface StateSignProps {
  state: Exclude<LiveState, typeof Live.playing>
  /**
   * Called when the sign is pressed, to solve the problem that it shows, for instance by a retry.
   * If omitted, the sign can't be pressed.
   */
  onPress?(): void
}

/** Shows the reason why there is no picture. */
export function StateSign({ state, onPress }: StateSignProps) {
  const { picture, text } = signs[state]
  return (
    // Role `alert` instead of `status`: screen readers would read a `status` only when it changes,
    // not when it appears.
    <View role="alert" aria-live="polite">
      <Pressable
        role={onPress && 'button'}
        disabled={!onPress}
        onPress={onPress}
        style={styles.sign}
      >
        <Image source={picture()} style={styles.picture} resizeMode="contain" />
        <Text style={styles.text}>{lan_str(text)}</Text>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  sign: {
    alignItems: 'center',
    gap: Space.xs,
    padding: Space.s,
    borderRadius: Radius.tile,
    // Dark background, so that the text stays readable on top of the last picture.
    backgroundColor: 'rgba(0,0,0,0.5)',
  },
  picture: { width: 35, height: 35 },
  text: { ...Type.hint, color: Colors.white, textAlign: 'center' },
})
