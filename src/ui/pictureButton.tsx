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
  /** Accessibility label: what the button does. */
  label: string
  picture: ImageSourcePropType | undefined
  /** Size of the picture; the button around it is always large enough for a finger. */
  size?: number
  /** Mirrors the picture in RTL, for arrows and the like. */
  mirrorInRTL?: boolean
  tintColor?: string
  style?: StyleProp<ViewStyle>
}

/** Button with a picture and no text; `label` is read by screen readers. */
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
