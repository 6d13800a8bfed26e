import { type ComponentPropsWithRef } from 'react'
import { Platform, View } from 'react-native'

import { isRTL } from '@/i18n'

type Direction = 'ltr' | 'rtl'

interface DirectedProps extends ComponentPropsWithRef<typeof View> {
  /** The app's own direction, unless another is named. */
  to?: Direction
}

/** Lays its content out in one direction. A browser takes that as an attribute, phones as a style. */
export const Directed = ({ to = isRTL ? 'rtl' : 'ltr', style, ...props }: DirectedProps) => (
  <View {...props} {...{ dir: to }} style={[style, Platform.OS !== 'web' && { direction: to }]} />
)
