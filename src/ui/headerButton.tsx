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
    // Narrow, so that several words wrap and don't reach the title. Beside a long title, the button
    // is narrower still, and its text shrinks.
    maxWidth: 100,
    flexShrink: 1,
    height: Height.touch,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: Space.m,
  },
  faint: { opacity: 0.4 },
  text: { ...Type.row, maxWidth: '100%', color: Colors.greenText, textAlign: 'center' },
})
