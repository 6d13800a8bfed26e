import {
  Pressable,
  StyleSheet,
  type ImageSourcePropType,
  type PressableProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native'

import { isRTL } from '@/i18n'

import { Picture } from './picture'
import { Height } from './sizes'

interface PictureButtonProps extends Omit<PressableProps, 'children' | 'style'> {
  /** What it does, for those who can't see the picture. */
  label: string
  picture: ImageSourcePropType | undefined
  /** Of the picture; what can be touched is never smaller than a fingertip. */
  size?: number
  /** An arrow and the like, which points the other way where lines run from right to left. */
  mirrorInRTL?: boolean
  tintColor?: string
  style?: StyleProp<ViewStyle>
}

/** A picture that does something when it is pressed. */
export const PictureButton = ({
  label,
  picture,
  size = 22,
  mirrorInRTL,
  tintColor,
  style,
  ...press
}: PictureButtonProps) => (
  <Pressable
    role="button"
    aria-label={label}
    {...press}
    style={({ pressed }) => [styles.button, (pressed || press.disabled) && styles.faint, style]}
  >
    <Picture
      source={picture}
      tintColor={tintColor}
      style={[{ width: size, height: size }, mirrorInRTL && isRTL && styles.mirrored]}
      resizeMode="contain"
    />
  </Pressable>
)

const styles = StyleSheet.create({
  button: {
    width: Height.touch,
    height: Height.touch,
    alignItems: 'center',
    justifyContent: 'center',
  },
  faint: { opacity: 0.4 },
  mirrored: { transform: [{ scaleX: -1 }] },
})
