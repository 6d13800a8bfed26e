import { View, type ViewStyle } from 'react-native'

import { type GradientProps } from './gradient'

/** CSS gradient: needs no layout measurement, and so no second render. */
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
