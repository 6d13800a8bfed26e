import { ActivityIndicator, StyleSheet } from 'react-native'

import { lan_str } from '@/i18n'

import { Colors } from '../colors'
import { Space } from '../sizes'
import { type useAnswer } from '../useAnswer'

import { NoAnswer } from './noAnswer'

type Asked = Pick<ReturnType<typeof useAnswer>, 'answer' | 'hasFailed' | 'again'>

interface PendingProps extends Asked {
  /** A device was asked, and not the cloud. */
  isDevice?: boolean
}

/** Stands in place of what `useAnswer` hasn't given yet, or couldn't. */
export function Pending({ answer, hasFailed, again, isDevice }: PendingProps) {
  if (answer !== undefined) return null
  if (hasFailed) return <NoAnswer isDevice={isDevice} onRetry={again} />
  return (
    <ActivityIndicator
      aria-label={lan_str('smart_loading')}
      color={Colors.green}
      style={styles.wait}
    />
  )
}

const styles = StyleSheet.create({ wait: { margin: Space.xxl } })
