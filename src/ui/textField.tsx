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
  /** What is wrong with the text, under the field. */
  error?: string
  /** Fills the rest of a `Row`, which has a line of its own. */
  isInRow?: boolean
  /** Where it could be taken for a heading: a pencil tells that it can be written. */
  hasPencil?: boolean
}

/** For an IP address. The iPhone's pad of numbers has a comma for the dot in many countries. */
export const addressKeyboard = Platform.OS === 'ios' ? 'numbers-and-punctuation' : 'decimal-pad'

/** One line to type in; it can be emptied while it holds something. */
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
          // A browser can't tell the direction of an empty field by its prompt.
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
              // Gone as soon as the field has lost its focus, it would take that along.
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

/** Stands at the end of a field. */
export const FieldButton = (props: FieldButtonProps) => (
  <PictureButton
    {...props}
    size={20}
    // In a browser the field would lose its focus first, and with it the button.
    {...{ onMouseDown: (event: Event) => event.preventDefault() }}
  />
)

/** Hides what is typed, and can show it while there is something that the user typed himself. */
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
    // A browser would keep it wide enough for twenty letters, over what stands beside it.
    minWidth: 0,
    height: '100%',
    color: Colors.twoFsColor,
    fontSize: Type.section.fontSize,
    textAlign: isRTL ? 'right' : 'left',
  },
  // A touch on it goes to the field; Android lets touches through a `View` only.
  pencilPlace: { position: 'absolute', end: 0, pointerEvents: 'none' },
  pencil: { width: 18, height: 18 },
  inRow: { marginTop: 0, marginBottom: Space.m },
  error: { ...Type.hint, marginTop: Space.s, color: Colors.red, lineHeight: 18 },
})
