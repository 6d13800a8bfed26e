/*
 * Draws a section title on one line, which shrinks and is cut off when its row gets too narrow.
 */
import { StyleSheet } from 'react-native'

import { Colors, Text, Type } from '@/ui'

/** Heading of a section on the home screen. */
export const Heading = ({ children }: { children: string }) => (
  <Text role="heading" style={styles.heading} numberOfLines={1}>
    {children}
  </Text>
)

const styles = StyleSheet.create({
  heading: {
    ...Type.section,
    flexShrink: 1,
    paddingHorizontal: 6,
    color: Colors.dark,
    lineHeight: 22,
  },
})
