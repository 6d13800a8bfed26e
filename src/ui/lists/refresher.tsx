import { RefreshControl } from 'react-native'

import { Colors } from '../colors'

export interface RefresherProps {
  refreshing: boolean
  onRefresh(): void
}

/** Pull to refresh, in the app's green. */
export const Refresher = (props: RefresherProps) => (
  <RefreshControl {...props} colors={[Colors.green]} tintColor={Colors.green} />
)
