/*
 * Draws a pressable pill in a filled, an outlined or a red variant and reports presses to its
 * caller. The flags are resolved once, then drive three things together: the styles, the colour of
 * the spinner and whether presses count. No state is kept here, so the caller sets and clears
 * `busy` around its own work.
 */
import {
  ActivityIndicator,
  Pressable,
  StyleSheet,
  type StyleProp,
  type ViewStyle,
} from 'react-native'

import { Colors } from './colors'
import { FittingText } from './fittingText'
import { Height, Radius, Space, Type } from './sizes'

interface ButtonProps {
  label: string
  onPress(): void
  /**
   * Greys the button as well as blocking presses; `busy` alone blocks them but keeps the colours.
   */
  disabled?: boolean
  /** Shows a spinner instead of the label and ignores presses. */
  busy?: boolean
  outlined?: boolean
  /** Red outline, for buttons that delete something. */
  danger?: boolean
  /**
   * Applied last, so it overrides the button's own styles.
   */
  style?: StyleProp<ViewStyle>
}

/** Main button of a page; `outlined` for the secondary one beside it. */
export function Button(props: ButtonProps) {
  // The default applies only while `outlined` is undefined. `danger` needs it: the border width
  // comes from `styles.outlined`, and `styles.danger` merely recolours that border.
  const { label, onPress, disabled, busy, danger, outlined = danger, style } = props
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-busy={busy}
      disabled={disabled || busy}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        outlined && styles.outlined,
        danger && styles.danger,
        disabled && (outlined ? styles.disabledOutline : styles.disabled),
        pressed && styles.pressed,
        style,
      ]}
    >
      {busy ? (
        <ActivityIndicator color={danger ? Colors.red : outlined ? Colors.green : Colors.white} />
      ) : (
        <FittingText
          style={[
            styles.label,
            outlined && styles.outlinedLabel,
            danger && styles.dangerLabel,
            disabled && styles.disabledLabel,
          ]}
        >
          {label}
        </FittingText>
      )}
    </Pressable>
  )
}

/**
 * Variants hold only their differences and rely on the order in the style arrays:
 * `disabledOutline` follows `danger`, so a disabled delete button has a grey border, not a red
 * one.
 */
const styles = StyleSheet.create({
  button: {
    height: Height.button,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: Space.l,
    borderRadius: Radius.pill,
    backgroundColor: Colors.greenGround,
  },
  outlined: { backgroundColor: Colors.white, borderWidth: 1, borderColor: Colors.green },
  danger: { borderColor: Colors.red },
  disabled: { backgroundColor: '#D8D8D8' },
  disabledOutline: { borderColor: '#D8D8D8' },
  pressed: { opacity: 0.7 },
  label: { ...Type.section, color: Colors.white },
  outlinedLabel: { color: Colors.greenText },
  dangerLabel: { color: Colors.red },
  disabledLabel: { color: Colors.faintText },
})
