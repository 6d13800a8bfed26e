import { StyleSheet, View } from 'react-native'

const TURNS = [0, 30, 60, 90, 120, 150]
/**
 * Height of a bar in relation to its width. Six such bars, each rotated by 30° more, form a polygon
 * with twelve sides: nearly a circle.
 */
const SIDE = Math.tan(Math.PI / 12)

/**
 * Round hit area for a round `box-none` parent. A native view takes touches in its whole square,
 * and the corners of that square would cover the dial's ring.
 */
export const RoundHitArea = ({ size }: { size: number }) =>
  TURNS.map((turn) => (
    <View
      key={turn}
      style={[
        styles.bar,
        { width: size, height: size * SIDE, transform: [{ rotate: `${turn}deg` }] },
      ]}
    />
  ))

const styles = StyleSheet.create({
  // Not fully transparent: on Android, gestures ignore a fully transparent view.
  bar: { position: 'absolute', backgroundColor: '#FFFFFF01' },
})
