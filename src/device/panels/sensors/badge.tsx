import { StyleSheet, View } from 'react-native'

import { Colors, Directed, FittingText, Space, Text, Type } from '@/ui'

interface BadgeProps {
  color: string
  /** Text above the reading. */
  name?: string
  reading: string
  unit?: string
  /** Text below the badge: the measured quantity, or its rating. */
  caption?: string
}

/** Background colours that are too bright for white text. */
const bright: string[] = [Colors.teal, Colors.yellow, Colors.green, Colors.sky]

/** Reading on a round background, whose colour can show how good the value is. */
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
