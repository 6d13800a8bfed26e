import { type TextProps } from 'react-native'

import { useShrinking } from './shrinking'
import { Text } from './text'

interface FittingTextProps extends Omit<TextProps, 'children'> {
  children: string
}

/** Gets smaller where it would be cut; a single word stays on one line, so that it never breaks. */
export const FittingText = ({ children, numberOfLines = 1, ...props }: FittingTextProps) => (
  <Text
    ref={useShrinking()}
    adjustsFontSizeToFit
    numberOfLines={/\s/.test(children) ? numberOfLines : 1}
    {...props}
  >
    {children}
  </Text>
)
