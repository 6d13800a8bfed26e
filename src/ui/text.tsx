import {
  Text as NativeText,
  TextInput as NativeTextInput,
  type TextInputProps,
  type TextProps,
} from 'react-native'

import { Colors } from './colors'

/** All texts of the app keep their size when the phone's font is enlarged. */
export const Text = ({ style, ...props }: TextProps) => (
  <NativeText allowFontScaling={false} style={[{ color: Colors.twoFsColor }, style]} {...props} />
)

export const TextInput = (props: TextInputProps) => (
  <NativeTextInput
    allowFontScaling={false}
    placeholderTextColor={Colors.placeHolderColor}
    {...props}
  />
)
