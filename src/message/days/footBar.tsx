import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { Colors, Height } from '@/ui'

/** Fixed bar below a scrolling list. */
export function FootBar({ children }: { children: ReactNode }) {
  const { bottom } = useSafeAreaInsets()
  // Extends the bar's white background to the bottom edge of the screen, over the page's safe-area
  // padding.
  const reach = { minHeight: Height.button + bottom, paddingBottom: bottom, marginBottom: -bottom }
  return <View style={[styles.bar, reach]}>{children}</View>
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: Colors.borderColor,
    backgroundColor: Colors.white,
  },
})
