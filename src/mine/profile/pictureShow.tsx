import { useEffect } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withTiming,
} from 'react-native-reanimated'

import { type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'

const opening = { duration: 200, easing: Easing.bezier(0.17, 0.99, 0.31, 0.93) }

/** Shows a profile picture enlarged, over the dimmed previous screen. */
export function PictureShowView({ route, navigation }: ScreenProps<'Member_Picture_Show'>) {
  const scale = useSharedValue(0)
  const opacity = useSharedValue(0)
  useEffect(() => {
    scale.set(withDelay(10, withTiming(1, opening)))
    opacity.set(withDelay(60, withTiming(1, opening)))
  }, [opacity, scale])
  const style = useAnimatedStyle(() => ({
    opacity: opacity.value,
    transform: [{ scale: scale.value }],
  }))
  return (
    <Pressable
      testID="Member_Picture_Show"
      role="button"
      aria-label={lan_str('app_close')}
      style={styles.screen}
      onPress={() => navigation.goBack()}
    >
      <Animated.Image source={{ uri: route.params.memberpic }} style={[styles.picture, style]} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  picture: { width: 300, height: 300, marginTop: 50, marginBottom: 25 },
})
