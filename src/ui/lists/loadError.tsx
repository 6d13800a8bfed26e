import { lan_str } from '@/i18n'

import { ImageRegistry } from '../pictures'
import { EmptyState } from '../rows'

interface LoadErrorProps {
  onRetry(): void
  /** The data comes from a device, not from the cloud: the text says that the device didn't reply. */
  isDevice?: boolean
}

/**
 * Error state with a retry button, for data that couldn't be loaded: there was no reply, or the
 * request was rejected.
 */
export const LoadError = ({ onRetry, isDevice }: LoadErrorProps) => (
  <EmptyState
    picture={ImageRegistry.deviceIcon.icon_notDevice}
    text={lan_str(isDevice ? 'device_link_outtime' : 'camera_file_failed')}
    action={{ label: lan_str('house_retry'), onPress: onRetry }}
  />
)
