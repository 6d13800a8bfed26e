import { RefreshControl } from 'react-native'

import { Colors } from '../colors'

export interface RefresherProps {
  refreshing: boolean
  onRefresh(): void
}

/** Pulling a list down at its top reads it anew. */
export const Refresher = (props: RefresherProps) => (
  <RefreshControl {...props} colors={[Colors.green]} tintColor={Colors.green} />
)
