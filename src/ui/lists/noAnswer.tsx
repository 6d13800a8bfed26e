import { lan_str } from '@/i18n'

import { ImageRegistry } from '../pictures'
import { EmptyState } from '../rows'

/** Stands in place of what couldn't be read, which is not the same as nothing. */
export const NoAnswer = ({ onRetry }: { onRetry(): void }) => (
  <EmptyState
    picture={ImageRegistry.deviceIcon.icon_notDevice}
    text={lan_str('home_no_network')}
    action={{ label: lan_str('house_retry'), onPress: onRetry }}
  />
)
