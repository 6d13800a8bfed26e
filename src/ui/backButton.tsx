import { Image, Pressable, StyleSheet } from 'react-native'

import { isRTL, lan_str } from '@/i18n'

import { ImageRegistry } from './pictures'

/** Closes the screen or sheet that it stands on. */
export const BackButton = ({ onPress }: { onPress?(): void }) => (
  <Pressable
    role="button"
    aria-label={lan_str('device_return')}
    style={styles.back}
    onPress={onPress}
  >
    <Image
      source={ImageRegistry.common.common_nav_back_black}
      style={[styles.arrow, isRTL && styles.mirrored]}
      resizeMode="contain"
    />
  </Pressable>
)

const styles = StyleSheet.create({
  back: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  arrow: { width: 13, height: 18 },
  mirrored: { transform: [{ scaleX: -1 }] },
})
