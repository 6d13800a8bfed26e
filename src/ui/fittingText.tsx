import { StyleSheet, type TextProps } from 'react-native'

import { minFontSizeProps, useShrinkToFit } from './shrinking'
import { Type } from './sizes'
import { Text } from './text'

interface FittingTextProps extends Omit<TextProps, 'children'> {
  children: string
}

/**
 * Characters at which a text can wrap: spaces and hyphens, and all letters of Thai, Chinese and
 * Japanese, which are written without spaces.
 */
const placeToWrap = /[\s\-\u0e00-\u0e7f\u3040-\u30ff\u3400-\u9fff]/

/**
 * Text that shrinks, down to a readable size, instead of being cut off. A single word stays on one
 * line, so that it is never broken.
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
