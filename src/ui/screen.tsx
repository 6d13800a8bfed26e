import { useRoute } from '@react-navigation/native'
import { type ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { Colors } from './colors'

interface ScreenProps {
  /** Bottom padding for the phone's home indicator or navigation buttons. */
  safe?: boolean
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** Outermost view of a screen; its `testID` is the route's name. */
export function Screen({ safe, style, children }: ScreenProps) {
  const { name } = useRoute()
  const { bottom } = useSafeAreaInsets()
  return (
    <View testID={name} style={[styles.screen, safe && { paddingBottom: bottom }, style]}>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Colors.white } })
