import { lan_str } from '@/i18n'

import { ImageRegistry } from '../pictures'
import { EmptyState } from '../rows'

interface LoadErrorProps {
  onRetry(): void
  /** It was a device that said nothing, whatever the network is like. */
  isDevice?: boolean
}

/**
 * Stands in place of what couldn't be read, which is not the same as nothing. The cloud may have refused it
 * as well as not been reached.
 */
export const LoadError = ({ onRetry, isDevice }: LoadErrorProps) => (
  <EmptyState
    picture={ImageRegistry.deviceIcon.icon_notDevice}
    text={lan_str(isDevice ? 'device_link_outtime' : 'camera_file_failed')}
    action={{ label: lan_str('house_retry'), onPress: onRetry }}
  />
)
