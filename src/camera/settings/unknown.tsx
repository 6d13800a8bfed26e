import { ActivityIndicator, StyleSheet } from 'react-native'

import { Colors, NoAnswer, Space } from '@/ui'

interface UnknownProps {
  hasFailed: boolean
  onRetry(): void
  /** A device is asked, not the cloud. */
  isDevice?: boolean
}

/** Stands in place of what isn't known yet, or couldn't be read. */
export const Unknown = ({ hasFailed, ...about }: UnknownProps) =>
  hasFailed ? (
    <NoAnswer {...about} />
  ) : (
    <ActivityIndicator color={Colors.green} style={styles.wait} />
  )

const styles = StyleSheet.create({ wait: { marginTop: Space.xxl } })
