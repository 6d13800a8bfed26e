import { type ComponentPropsWithRef } from 'react'
import {
  Platform,
  Text as NativeText,
  TextInput as NativeTextInput,
  type TextInputProps as NativeTextInputProps,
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
  <NativeText allowFontScaling={false} style={[base, style]} {...props} />
)

/** Without a colour of its own a dark phone chooses white; without the outline browsers draw a black box. */
const typed: TextStyle = { color: Colors.twoFsColor, outlineWidth: 0 }

export interface TextInputProps extends NativeTextInputProps {
  /** A name never begins with a blank, so that blanks alone are none. */
  isName?: boolean
}

export const TextInput = ({ isName, onChangeText, style, ...props }: TextInputProps) => (
  <NativeTextInput
    allowFontScaling={false}
    placeholderTextColor={Colors.faintText}
    style={[typed, style]}
    {...props}
    onChangeText={isName ? (text) => onChangeText?.(text.trimStart()) : onChangeText}
  />
)
