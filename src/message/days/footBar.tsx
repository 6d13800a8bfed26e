import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { Colors, Height } from '@/ui'

/** Stays under a list. */
export function FootBar({ children }: { children: ReactNode }) {
  const { bottom } = useSafeAreaInsets()
  // Its white goes on under the phone's own bar, where the page keeps room free.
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
