// Made by tools/pictures.
import { type ImageSourcePropType as Picture } from 'react-native'
import { sharp } from './sharp'

/**
 * Bundled pictures as getters, so that each `require` and its `sharp` call run only when a picture
 * is read.
 */
export const security = {
  get icon_gw_add_security(): Picture {
    return sharp(require('../../../assets/security/icon_gw_add_security.png'))
  },
  get icon_gw_security_bg(): Picture {
    return sharp(require('../../../assets/security/icon_gw_security_bg.png'))
  },
}
