import { lan_str } from '@/i18n'
import { EmptyState, ImageRegistry } from '@/ui'

/** Placeholder for a picture or clip that couldn't be loaded, with a retry button. */
export const MediaError = ({ onRetry }: { onRetry(): void }) => (
  <EmptyState
    picture={ImageRegistry.deviceIcon.icon_notDevice}
    text={lan_str('camera_file_failed')}
    action={{ label: lan_str('house_retry'), onPress: onRetry }}
  />
)
