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
 * In RTL, aligns all texts to the right, also Latin names, which would otherwise follow their own
 * script. On phones "left" means the start there.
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
 * Own text colour, as phones in dark mode would use white. No outline, as browsers would draw a
 * black one around a focused field.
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

/** Text input. If it has a border, that turns green on focus. */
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
