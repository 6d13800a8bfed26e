// Made by tools/pictures.
import { type ImageSourcePropType as Picture } from 'react-native'
import { sharp } from './sharp'

/**
 * Gives the icons of the message group, each resolved through `sharp` when read. Most keys share
 * the prefix `icon_mess_` and end in a word, so a caller can append that word and look the result
 * up with `findPicture`.
 */
export const message = {
  get icon_mess_all(): Picture {
    return sharp(require('../../../assets/message/icon_mess_all.png'))
  },
  get icon_mess_device(): Picture {
    return sharp(require('../../../assets/message/icon_mess_device.png'))
  },
  get icon_mess_smart(): Picture {
    return sharp(require('../../../assets/message/icon_mess_smart.png'))
  },
  get icon_mess_alarm(): Picture {
    return sharp(require('../../../assets/message/icon_mess_alarm.png'))
  },
  get icon_mess_set(): Picture {
    return sharp(require('../../../assets/message/icon_mess_set.png'))
  },
  get icon_mess_scene(): Picture {
    return sharp(require('../../../assets/message/icon_mess_scene.png'))
  },
  get icon_mess_time(): Picture {
    return sharp(require('../../../assets/message/icon_mess_time.png'))
  },
  get icon_mess_linkage(): Picture {
    return sharp(require('../../../assets/message/icon_mess_linkage.png'))
  },
  // Not an automatic fallback: `findPicture` returns `undefined` for an unknown ending, and a
  // caller that wants this icon instead has to ask for it.
  get icon_mess_default(): Picture {
    return sharp(require('../../../assets/message/icon_mess_default.png'))
  },
  get icon_mess_detail(): Picture {
    return sharp(require('../../../assets/message/icon_mess_detail.png'))
  },
  get icon_mess_unread(): Picture {
    return sharp(require('../../../assets/message/icon_mess_unread.png'))
  },
  // Breaks the `icon_mess_` pattern, so a name built from that prefix can't reach it.
  get message_icon_smart_def(): Picture {
    return sharp(require('../../../assets/message/message_icon_smart_def.png'))
  },
}
