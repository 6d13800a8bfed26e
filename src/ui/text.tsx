import {
  Platform,
  Text as NativeText,
  TextInput as NativeTextInput,
  type TextInputProps,
  type TextProps,
  type TextStyle,
} from 'react-native'

import { isRTL } from '@/i18n'

import { Colors } from './colors'

/** A browser aligns each text by its own script; a Latin name still belongs to an Arabic page. */
const base: TextStyle = {
  color: Colors.twoFsColor,
  ...(Platform.OS === 'web' && isRTL && { textAlign: 'right' }),
}

/** All texts of the app keep their size when the phone's font is enlarged. */
export const Text = ({ style, ...props }: TextProps) => (
  <NativeText allowFontScaling={false} style={[base, style]} {...props} />
)

export const TextInput = (props: TextInputProps) => (
  <NativeTextInput
    allowFontScaling={false}
    placeholderTextColor={Colors.placeHolderColor}
    {...props}
  />
)
