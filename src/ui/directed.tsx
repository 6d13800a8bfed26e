import { type ComponentPropsWithRef } from 'react'
import { Platform, View } from 'react-native'

import { isRTL } from '@/i18n'

type Direction = 'ltr' | 'rtl'

interface DirectedProps extends ComponentPropsWithRef<typeof View> {
  /** Default: the direction of the app's language. */
  to?: Direction
}

/** Sets the layout direction of its content: an attribute in browsers, a style on phones. */
export const Directed = ({ to = isRTL ? 'rtl' : 'ltr', style, ...props }: DirectedProps) => (
  <View {...props} {...{ dir: to }} style={[style, Platform.OS !== 'web' && { direction: to }]} />
)
