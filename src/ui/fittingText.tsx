import { StyleSheet, type TextProps } from 'react-native'

import { minFontSizeProps, useShrinkToFit } from './shrinking'
import { Type } from './sizes'
import { Text } from './text'

interface FittingTextProps extends Omit<TextProps, 'children'> {
  children: string
}

/** A blank, a hyphen, or a letter of Thai, Chinese or Japanese, which are written without any. */
const placeToWrap = /[\s\-\u0e00-\u0e7f\u3040-\u30ff\u3400-\u9fff]/

/**
 * Gets smaller where it would be cut, as long as it can be read; a single word stays on one line, so
 * that it never breaks.
 */
export const FittingText = ({ children, numberOfLines = 1, ...props }: FittingTextProps) => {
  const { fontSize = Type.body.fontSize } = StyleSheet.flatten(props.style) ?? {}
  return (
    <Text
      ref={useShrinkToFit()}
      adjustsFontSizeToFit
      {...minFontSizeProps(Math.min(fontSize, Type.tiny.fontSize))}
      numberOfLines={placeToWrap.test(children) ? numberOfLines : 1}
      {...props}
    >
      {children}
    </Text>
  )
}
