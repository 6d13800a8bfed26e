import { View, type ViewStyle } from 'react-native'

import { type GradientProps } from './gradient'

/**
 * In browsers, a CSS gradient: `LinearGradient` would have to measure its layout first, and then
 * render again.
 */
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
