/*
 * Draws a gradient from left to right in the box that `style` describes.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { type StyleProp, type ViewStyle } from 'react-native'

export interface GradientProps {
  /** From left to right. */
  colours: readonly [string, string]
  style: StyleProp<ViewStyle>
}

/**
 * Fractions of the box; the equal `y` keeps it horizontal.
 */
const LEFT = { x: 0, y: 0 }
const RIGHT = { x: 1, y: 0 }

export const Gradient = ({ colours, style }: GradientProps) => (
  <LinearGradient colors={colours} start={LEFT} end={RIGHT} style={style} />
)
