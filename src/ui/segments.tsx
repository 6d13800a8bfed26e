import { StyleSheet, View } from 'react-native'

import { Colors } from './colors'
import { FittingText } from './fittingText'
import { Pressable } from './pressable'
import { Height, Shadow, Space, Type } from './sizes'

/** Padding between the track's edge and the segments. */
const GAP = 3

interface SegmentsProps {
  labels: string[]
  chosen: number
  onChoose(index: number): void
  /** For each segment, whether it shows a red dot. */
  badges?: boolean[]
}

/** Segmented control: switches between a few views of the same page. */
export const Segments = ({ labels, chosen, onChoose, badges }: SegmentsProps) => (
  <View role="tablist" style={styles.track}>
    {labels.map((label, index) => (
      <Pressable
        key={label}
        role="tab"
        aria-selected={index === chosen}
        hitSlop={GAP}
        style={[styles.segment, index === chosen && styles.raised]}
        onPress={() => onChoose(index)}
      >
        <FittingText numberOfLines={2} style={[styles.label, index === chosen && styles.chosen]}>
          {label}
        </FittingText>
        {badges?.[index] && <View style={styles.badge} />}
      </Pressable>
    ))}
  </View>
)

const styles = StyleSheet.create({
  track: {
    flexDirection: 'row',
    marginHorizontal: Space.m,
    marginVertical: Space.s,
    borderRadius: Height.touch / 2,
    padding: GAP,
    backgroundColor: Colors.borderColor,
  },
  segment: {
    flex: 1,
    minHeight: Height.touch - 2 * GAP,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: Space.xs,
    borderRadius: Height.touch / 2,
  },
  raised: { backgroundColor: Colors.white, ...Shadow.card },
  label: { ...Type.body, color: Colors.threeFsColor, textAlign: 'center' },
  // The dot lies over the label, not beside it, as the label may need the whole width.
  badge: {
    position: 'absolute',
    top: GAP,
    end: Space.l,
    width: 8,
    height: 8,
    borderRadius: 4,
    backgroundColor: Colors.red,
  },
  chosen: { fontWeight: '600', color: Colors.greenText },
})
