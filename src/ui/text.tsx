import { useState, type ComponentPropsWithRef } from 'react'
import {
  Platform,
  Text as NativeText,
  TextInput as NativeTextInput,
  type TextStyle,
} from 'react-native'

import { isRTL } from '@/i18n'

import { Colors } from './colors'

/**
 * Texts are aligned by their own script, but a Latin name still belongs to an Arabic page. Phones take
 * "left" for the side where reading begins.
 */
const base: TextStyle = {
  color: Colors.twoFsColor,
  ...(isRTL && { textAlign: Platform.OS === 'web' ? 'right' : 'left' }),
}

/** All texts of the app keep their size when the phone's font is enlarged. */
export const Text = ({ style, ...props }: ComponentPropsWithRef<typeof NativeText>) => (
  <NativeText
    allowFontScaling={false}
    lineBreakStrategyIOS="hangul-word"
    style={[base, style]}
    {...props}
  />
)

/** Without a colour of its own a dark phone chooses white; a browser would draw a black box around it. */
const typed: TextStyle = {
  color: Colors.twoFsColor,
  borderColor: Colors.clear,
  outlineStyle: 'solid',
  outlineWidth: 0,
}
const focused: TextStyle = { borderColor: Colors.green }

export interface TextInputProps extends ComponentPropsWithRef<typeof NativeTextInput> {
  /** A name never begins with a blank, so that blanks alone are none. */
  isName?: boolean
}

/** A field that has a border shows its focus there. */
export function TextInput({ isName, onChangeText, style, maxLength, ...props }: TextInputProps) {
  const [isFocused, setFocused] = useState(false)
  return (
    <NativeTextInput
      allowFontScaling={false}
      placeholderTextColor={Colors.faintText}
      style={[typed, style, isFocused && focused]}
      {...props}
      // Phones let nobody shorten a text that is over the limit, and the app makes such names itself.
      maxLength={maxLength && Math.max(maxLength, props.value?.length ?? 0)}
      onChangeText={isName ? (text) => onChangeText?.(text.trimStart()) : onChangeText}
      onFocus={(event) => {
        setFocused(true)
        props.onFocus?.(event)
      }}
      onBlur={(event) => {
        setFocused(false)
        props.onBlur?.(event)
      }}
    />
  )
}
