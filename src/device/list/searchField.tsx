/*
 * Draws a rounded row with an icon and one line of text. It holds no input or state; what a tap
 * does is up to the caller's `onPress`.
 */
import { Image, StyleSheet } from 'react-native'

import { lan_str } from '@/i18n'
import { Colors, Height, ImageRegistry, Pressable, Radius, Space, Text, Type } from '@/ui'

/** Button that looks like a search field and opens the search page. */
export const SearchField = ({ onPress }: { onPress(): void }) => (
  <Pressable
    role="button"
    aria-label={lan_str('device_search_name')}
    style={styles.field}
    onPress={onPress}
  >
    <Image source={ImageRegistry.customize.icon_search} style={styles.glass} />
    <Text style={styles.prompt} numberOfLines={1}>
      {lan_str('device_search_name')}
    </Text>
  </Pressable>
)

/**
 * `flex: 1` lets the field fill the row it is placed in, and gives the prompt the width that the
 * icon leaves.
 */
const styles = StyleSheet.create({
  field: {
    flex: 1,
    minHeight: Height.touch,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.s,
    borderRadius: Radius.pill,
    paddingHorizontal: Space.m,
    backgroundColor: Colors.grayBgColor,
  },
  glass: { width: 18, height: 18 },
  prompt: { ...Type.body, flex: 1, color: Colors.faintText },
})
