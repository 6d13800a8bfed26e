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
 * In RTL all texts are aligned to the right, even Latin names, which would otherwise be aligned to
 * the left. On phones "left" means the start of the line, which is at the right in RTL.
 */
const base: TextStyle = {
  color: Colors.twoFsColor,
  ...(isRTL && { textAlign: Platform.OS === 'web' ? 'right' : 'left' }),
}

/** The app's text component: keeps its size when the phone's font size is increased. */
export const Text = ({ style, ...props }: ComponentPropsWithRef<typeof NativeText>) => (
  <NativeText
    allowFontScaling={false}
    lineBreakStrategyIOS="hangul-word"
    style={[base, style]}
    {...props}
  />
)

/**
 * Sets the text colour, as phones in dark mode would use white. Removes the outline, as browsers
 * would draw a black one around a focused field.
 */
const typed: TextStyle = {
  color: Colors.twoFsColor,
  borderColor: Colors.clear,
  outlineStyle: 'solid',
  outlineWidth: 0,
}
const focused: TextStyle = { borderColor: Colors.green }

export interface TextInputProps extends ComponentPropsWithRef<typeof NativeTextInput> {
  /** Removes leading spaces, so that a name can't consist of spaces only. */
  isName?: boolean
}

/** Text input. On focus its border, if it has one, turns green. */
export function TextInput({ isName, onChangeText, style, maxLength, ...props }: TextInputProps) {
  const [isFocused, setFocused] = useState(false)
  return (
    <NativeTextInput
      allowFontScaling={false}
      placeholderTextColor={Colors.faintText}
      style={[typed, style, isFocused && focused]}
      {...props}
      // Raises the limit to the current length: the app itself creates names that are too long, and
      // phones wouldn't let the user shorten them.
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
