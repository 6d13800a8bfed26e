/*
 * Shows a box with a title, a general hint and the support text that belongs to the layout of the
 * given page type.
 */
import { StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import { Colors, Radius, Space, Text, Type } from '@/ui'

import { layoutOf } from './layouts'

/** Explains what a page with this layout can show. */
export function Support({ type }: { type: string }) {
  const layout = layoutOf(type)
  // A type without a layout has no support text to look up, so the whole box is left out, title
  // included.
  if (!layout) return null
  return (
    <View style={styles.box}>
      <Text style={styles.title}>{lan_str('vudavo_support')}</Text>
      <Text style={styles.text}>{lan_str('vudavo_glint')}</Text>
      <Text style={styles.text}>{lan_str(layout.supportText)}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    gap: Space.xs,
    padding: Space.l,
    borderRadius: Radius.card,
    backgroundColor: Colors.white,
  },
  title: { ...Type.body, fontWeight: '600' },
  text: { ...Type.hint, color: Colors.threeFsColor, lineHeight: 18 },
})
