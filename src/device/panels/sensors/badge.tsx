import { StyleSheet, View } from 'react-native'

import { Colors, Directed, FittingText, Space, Text, Type } from '@/ui'

interface BadgeProps {
  color: string
  /** Stands above the reading. */
  name?: string
  reading: string
  unit?: string
  /** Stands below the badge: what was measured, or how good it is. */
  caption?: string
}

/** White words would be lost on these. */
const bright: string[] = [Colors.teal, Colors.yellow, Colors.green, Colors.sky]

/** A reading on a round ground whose colour tells how good it is. */
export const Badge = ({ color, name, reading, unit, caption }: BadgeProps) => {
  const ink = { color: bright.includes(color) ? Colors.twoFsColor : Colors.white }
  return (
    <View style={styles.badge}>
      <View style={styles.place}>
        <View style={[styles.halo, { backgroundColor: color }]} />
        <View style={[styles.disc, { backgroundColor: color }]}>
          {!!name && <Text style={[styles.name, ink]}>{name}</Text>}
          <Directed to="ltr" style={styles.reading}>
            <FittingText style={[styles.value, ink]}>{reading}</FittingText>
            {!!unit && <Text style={[styles.unit, ink]}>{unit}</Text>}
          </Directed>
        </View>
      </View>
      <Text style={[styles.caption, { color }]}>{caption}</Text>
    </View>
  )
}

const SIZE = 136
const RIM = 12

const styles = StyleSheet.create({
  badge: { alignItems: 'center', gap: Space.s },
  place: { width: SIZE, height: SIZE, padding: RIM },
  halo: { ...StyleSheet.absoluteFill, borderRadius: SIZE / 2, opacity: 0.3 },
  disc: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: RIM,
    borderRadius: SIZE / 2,
  },
  name: Type.body,
  reading: { flexDirection: 'row', alignItems: 'baseline' },
  value: { fontSize: 32, fontWeight: '600' },
  unit: Type.row,
  caption: { ...Type.row, minHeight: 22 },
})
