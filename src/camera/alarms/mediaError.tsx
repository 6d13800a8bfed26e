import { lan_str } from '@/i18n'
import { EmptyState, ImageRegistry } from '@/ui'

/** Stands in place of a picture or a clip that can't be had. */
export const MediaError = ({ onRetry }: { onRetry(): void }) => (
  <EmptyState
    picture={ImageRegistry.deviceIcon.icon_notDevice}
    text={lan_str('camera_file_failed')}
    action={{ label: lan_str('house_retry'), onPress: onRetry }}
  />
)
