import { ActivityIndicator, StyleSheet } from 'react-native'

import { lan_str } from '@/i18n'

import { Colors } from '../colors'
import { Space } from '../sizes'
import { type useQuery } from '../useQuery'

import { LoadError } from './loadError'

type Asked = Pick<ReturnType<typeof useQuery>, 'data' | 'hasFailed' | 'refetch'>

interface QueryStateProps extends Asked {
  /**
   * The data comes from a device, not from the cloud: the error text says that the device didn't
   * reply.
   */
  isDevice?: boolean
}

/** Spinner while `useQuery` loads, or an error state with retry; renders nothing once there is data. */
export function QueryState({ data, hasFailed, refetch, isDevice }: QueryStateProps) {
  if (data !== undefined) return null
  if (hasFailed) return <LoadError isDevice={isDevice} onRetry={refetch} />
  return (
    <ActivityIndicator
      aria-label={lan_str('smart_loading')}
      color={Colors.green}
      style={styles.wait}
    />
  )
}

const styles = StyleSheet.create({ wait: { margin: Space.xxl } })
