/*
 * Renders a number of seconds with its unit as a pill-shaped badge; the minimum width and equally
 * wide digits keep it steady while the number changes.
 */
import { StyleSheet } from 'react-native'

import { withUnit } from '@/i18n'
import { Colors, Radius, Space, Text, Type } from '@/ui'

export const SecondsLeft = ({ children }: { children: number }) => (
  <Text role="timer" style={styles.badge}>
    {withUnit(children, 's')}
  </Text>
)

const styles = StyleSheet.create({
  badge: {
    ...Type.body,
    minWidth: 48,
    borderRadius: Radius.pill,
    padding: Space.s,
    color: Colors.greenText,
    backgroundColor: Colors.device_bg_out_Color,
    textAlign: 'center',
    fontVariant: ['tabular-nums'],
  },
})
