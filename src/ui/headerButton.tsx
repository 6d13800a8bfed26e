import { Image, Pressable, StyleSheet, type ImageSourcePropType } from 'react-native'

import { Colors } from './colors'
import { Text } from './text'

interface HeaderButtonProps {
  label: string
  /** Without a picture the label itself shows. */
  picture?: ImageSourcePropType
  disabled?: boolean
  onPress(): void
}

/** Stands at the end of a screen's header: `options={{ headerRight: () => <HeaderButton … /> }}`. */
export const HeaderButton = ({ label, picture, disabled, onPress }: HeaderButtonProps) => (
  <Pressable
    role="button"
    aria-label={label}
    disabled={disabled}
    onPress={onPress}
    style={({ pressed }) => [styles.button, (pressed || disabled) && styles.faint]}
  >
    {picture ? (
      <Image source={picture} style={styles.picture} resizeMode="contain" />
    ) : (
      <Text style={styles.text}>{label}</Text>
    )}
  </Pressable>
)

const styles = StyleSheet.create({
  button: {
    minWidth: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
  },
  faint: { opacity: 0.4 },
  picture: { width: 22, height: 22 },
  text: { color: Colors.green, fontSize: 16 },
})
