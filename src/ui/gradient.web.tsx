import { View, type ViewStyle } from 'react-native'

import { type GradientProps } from './gradient'

/** Needs no measuring, and so no second drawing. */
export const Gradient = ({ colours, isUpright, style }: GradientProps) => (
  <View
    style={[
      style,
      {
        backgroundImage: `linear-gradient(${isUpright ? 180 : 90}deg, ${colours.join()})`,
      } as ViewStyle,
    ]}
  />
)
