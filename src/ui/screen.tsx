import { useRoute } from '@react-navigation/native'
import { type ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Colors } from './colors'

interface ScreenProps {
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** The outermost view of a screen; tests find it by its route's name. */
export function Screen({ style, children }: ScreenProps) {
  const { name } = useRoute()
  return (
    <View testID={name} style={[styles.screen, style]}>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Colors.white } })
