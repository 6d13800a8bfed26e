import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { Colors, Height } from '@/ui'

/** Stays under a list. */
export function FootBar({ children }: { children: ReactNode }) {
  const { bottom } = useSafeAreaInsets()
  return <View style={[styles.bar, { paddingBottom: bottom }]}>{children}</View>
}

const styles = StyleSheet.create({
  bar: {
    minHeight: Height.button,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: Colors.borderColor,
    backgroundColor: Colors.white,
  },
})
