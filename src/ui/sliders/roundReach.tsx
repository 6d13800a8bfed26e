import { StyleSheet, View } from 'react-native'

const TURNS = [0, 30, 60, 90, 120, 150]
/** A side of the twelve-sided figure that the bars make, in parts of its width. */
const SIDE = Math.tan(Math.PI / 12)

/**
 * Takes the touches for something round, in whose middle it stands and which takes none by itself.
 * Phones give a round view its whole square, and the corners of that lie on a dial's ring.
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
  // Android's gestures pass through a view that is wholly clear.
  bar: { position: 'absolute', backgroundColor: '#FFFFFF01' },
})
