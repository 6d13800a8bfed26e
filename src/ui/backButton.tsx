import { lan_str } from '@/i18n'

import { expectNextPress } from './doubleTapShield'
import { PictureButton } from './pictureButton'
import { ImageRegistry } from './pictures'

/** Back arrow in the header of a screen or sheet. */
export const BackButton = ({ onPress }: { onPress?(): void }) => (
  <PictureButton
    mirrorInRTL
    label={lan_str('device_return')}
    picture={ImageRegistry.common.common_nav_back_black}
    size={18}
    onPress={() => {
      expectNextPress()
      onPress?.()
    }}
  />
)
