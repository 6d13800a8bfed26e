import { type ReactNode } from 'react'
import { ActivityIndicator, StyleSheet, View, type ViewStyle } from 'react-native'

import { lan_str } from '@/i18n'

import { Colors } from '../colors'
import { Space, Type } from '../sizes'
import { Text } from '../text'

interface LoadingViewProps {
  style?: ViewStyle
  /** Shown below the text: what the user can do meanwhile. */
  children?: ReactNode
}

/** Loading placeholder: a spinner with a text. */
export const LoadingView = ({ style, children }: LoadingViewProps) => (
  <View role="progressbar" aria-label={lan_str('smart_loading')} style={[styles.container, style]}>
    <ActivityIndicator size="large" color={Colors.green} />
    <Text style={styles.text}>{lan_str('smart_loading')}</Text>
    {children}
  </View>
)

const styles = StyleSheet.create({
  container: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.m,
    // Keeps a double click from selecting the text.
    userSelect: 'none',
  },
  text: { ...Type.body, color: Colors.threeFsColor },
})
