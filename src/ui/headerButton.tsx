import { Pressable, StyleSheet, type ImageSourcePropType } from 'react-native'

import { Colors } from './colors'
import { FittingText } from './fittingText'
import { PictureButton } from './pictureButton'
import { Height, Space, Type } from './sizes'

interface HeaderButtonProps {
  label: string
  /** Without a picture, the label is shown as text. */
  picture?: ImageSourcePropType
  disabled?: boolean
  onPress(): void
}

/** Button at the end of a screen's header: `<Page headerEnd={<HeaderButton … />}>`. */
export const HeaderButton = ({ label, picture, disabled, onPress }: HeaderButtonProps) =>
  picture ? (
    <PictureButton label={label} picture={picture} disabled={disabled} onPress={onPress} />
  ) : (
    <Pressable
      role="button"
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.button, (pressed || disabled) && styles.faint]}
    >
      <FittingText numberOfLines={2} style={styles.text}>
        {label}
      </FittingText>
    </Pressable>
  )

const styles = StyleSheet.create({
  button: {
    minWidth: Height.touch,
    height: Height.touch,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: Space.m,
  },
  faint: { opacity: 0.4 },
  // Narrow, so that several words wrap and don't reach the title.
  text: { ...Type.row, maxWidth: 76, color: Colors.greenText, textAlign: 'center' },
})
