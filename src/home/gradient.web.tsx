import { View, type ViewStyle } from 'react-native'

import { type GradientProps } from './gradient'

/** Needs no measuring, and so no second drawing. */
export const Gradient = ({ colours, style }: GradientProps) => (
  <View
    style={[style, { backgroundImage: `linear-gradient(90deg, ${colours.join()})` } as ViewStyle]}
  />
)
