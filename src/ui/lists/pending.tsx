import { ActivityIndicator, StyleSheet } from 'react-native'

import { lan_str } from '@/i18n'

import { Colors } from '../colors'
import { Space } from '../sizes'
import { type useAnswer } from '../useAnswer'

import { NoAnswer } from './noAnswer'

/** Stands in place of what `useAnswer` hasn't given yet, or couldn't. */
export function Pending({ answer, hasFailed, again }: ReturnType<typeof useAnswer>) {
  if (answer !== undefined) return null
  if (hasFailed) return <NoAnswer onRetry={again} />
  return (
    <ActivityIndicator
      aria-label={lan_str('smart_loading')}
      color={Colors.green}
      style={styles.wait}
    />
  )
}

const styles = StyleSheet.create({ wait: { margin: Space.xxl } })
