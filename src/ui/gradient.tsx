import { LinearGradient } from 'expo-linear-gradient'
import { type StyleProp, type ViewStyle } from 'react-native'

export interface GradientProps {
  /** From left to right, or with `isUpright` from top to bottom. */
  colours: readonly [string, string, ...string[]]
  isUpright?: boolean
  style: StyleProp<ViewStyle>
}

const START = { x: 0, y: 0 }
const RIGHT = { x: 1, y: 0 }
const BOTTOM = { x: 0, y: 1 }

export const Gradient = ({ colours, isUpright, style }: GradientProps) => (
  <LinearGradient colors={colours} start={START} end={isUpright ? BOTTOM : RIGHT} style={style} />
)
