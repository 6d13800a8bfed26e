import { useState, type ComponentProps } from 'react'
import { Platform, StyleSheet, View } from 'react-native'

import { isRTL, lan_str } from '@/i18n'

import { Picture } from './picture'
import { Colors } from './colors'
import { PictureButton } from './pictureButton'
import { ImageRegistry } from './pictures'
import { Height, Space, Type } from './sizes'
import { Text, TextInput, type TextInputProps } from './text'

interface TextFieldProps extends Omit<TextInputProps, 'style'> {
  value: string
  onChangeText(text: string): void
  /** Error message below the field. */
  error?: string
  /** Fills the rest of a `Row`, without an underline of its own. */
  isInRow?: boolean
  /** Shows a pencil, where the field could be mistaken for a heading. */
  hasPencil?: boolean
}

/**
 * Keyboard for an IP address: the number pad in the Android app only. That of iPhones has a comma
 * instead of the dot in many countries, in browsers too.
 */
export const addressKeyboard = Platform.OS === 'android' ? 'decimal-pad' : 'numbers-and-punctuation'

/** Single-line text field, with a button to clear it while it is focused and not empty. */
export function TextField({ error, isInRow, hasPencil, children, ...input }: TextFieldProps) {
  const [isFocused, setFocused] = useState(false)
  return (
    <View style={isInRow && styles.rest}>
      <View style={[styles.field, isFocused && styles.focused, isInRow && styles.noLine]}>
        <TextInput
          aria-label={input.placeholder}
          autoCapitalize="none"
          autoCorrect={false}
          returnKeyType="done"
          // Browsers don't derive the direction of an empty field from its placeholder.
          {...(isRTL && !input.value && { dir: 'rtl' })}
          {...input}
          style={styles.input}
          onFocus={(event) => {
            setFocused(true)
            input.onFocus?.(event)
          }}
          onBlur={(event) => {
            setFocused(false)
            input.onBlur?.(event)
          }}
        />
        {children ??
          (isFocused && !!input.value && (
            <FieldButton
              picture={ImageRegistry.common.common_input_del}
              label={lan_str('smart_delete_2')}
              // No tab stop: the button disappears when the field loses its focus, and the focus
              // would be lost with it.
              tabIndex={-1}
              onPress={() => input.onChangeText('')}
            />
          ))}
        {hasPencil && !isFocused && (
          <View style={styles.pencilPlace}>
            <Picture source={ImageRegistry.common.scene_edit_name} style={styles.pencil} />
          </View>
        )}
      </View>
      {!!error && <Text style={[styles.error, isInRow && styles.inRow]}>{error}</Text>}
    </View>
  )
}

type FieldButtonProps = Pick<
  ComponentProps<typeof PictureButton>,
  'label' | 'picture' | 'tabIndex' | 'onPress'
>

/** Small button inside a text field, at its end. */
export const FieldButton = (props: FieldButtonProps) => (
  <PictureButton
    {...props}
    size={20}
    // Keeps the focus in the field: in browsers the press would take it away first, and a button
    // that shows only in a focused field would be gone before it is pressed.
    {...{ onMouseDown: (event: Event) => event.preventDefault() }}
  />
)

/**
 * Password field with a button to show the text. `canReveal` is false for a saved password, which
 * the user didn't type just now.
 */
export function PasswordField({
  canReveal = true,
  ...field
}: TextFieldProps & { canReveal?: boolean }) {
  const [isHidden, setHidden] = useState(true)
  const { icon_dev_cipherText, icon_dev_plainText } = ImageRegistry.deviceIcon
  return (
    <TextField textContentType="password" {...field} secureTextEntry={isHidden || !canReveal}>
      {canReveal && !!field.value ? (
        <FieldButton
          picture={isHidden ? icon_dev_cipherText : icon_dev_plainText}
          label={lan_str('log_in_show_password')}
          {...{ 'aria-pressed': !isHidden }}
          onPress={() => setHidden(!isHidden)}
        />
      ) : (
        <View />
      )}
    </TextField>
  )
}

const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    height: Height.row,
    borderBottomWidth: 1,
    borderBottomColor: Colors.borderColor,
  },
  focused: { borderBottomColor: Colors.green },
  rest: { flex: 1 },
  noLine: { borderBottomWidth: 0 },
  input: {
    flex: 1,
    // Browsers give an input a minimum width of some twenty characters, which would cover what is
    // beside it.
    minWidth: 0,
    height: '100%',
    color: Colors.twoFsColor,
    fontSize: Type.section.fontSize,
    textAlign: isRTL ? 'right' : 'left',
  },
  // Lets touches through to the field; on Android only a `View` can do that, not a picture.
  pencilPlace: { position: 'absolute', end: 0, pointerEvents: 'none' },
  pencil: { width: 18, height: 18 },
  inRow: { marginTop: 0, marginBottom: Space.m },
  error: { ...Type.hint, marginTop: Space.s, color: Colors.red, lineHeight: 18 },
})
