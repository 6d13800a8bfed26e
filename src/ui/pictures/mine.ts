// Made by tools/pictures.
import { type ImageSourcePropType as Picture } from 'react-native'
import { sharp } from './sharp'

/**
 * Collects the pictures of the `mine` group behind getters that load on reading. Most pass their
 * file through `sharp`, but two share pictures return the plain `require` result instead. Both
 * forms fit `Picture`, so the compiler doesn't tell them apart, and code that uses a source from
 * this group can't assume that `sharp` has handled it.
 */
export const mine = {
  get mine_member_add_icon(): Picture {
    return sharp(require('../../../assets/mine/mine_member_add_icon.png'))
  },
  get mine_member_add_icon2(): Picture {
    return sharp(require('../../../assets/mine/mine_member_add_icon2.png'))
  },
  get mine_gateway_add_icon(): Picture {
    return sharp(require('../../../assets/mine/mine_gateway_add_icon.png'))
  },
  get mine_apply_result_icon(): Picture {
    return sharp(require('../../../assets/mine/mine_apply_result_icon.png'))
  },
  get mine_icon_avatar(): Picture {
    return sharp(require('../../../assets/mine/mine_icon_avatar.png'))
  },
  get mine_icon_device_list(): Picture {
    return sharp(require('../../../assets/mine/mine_icon_device_list.png'))
  },
  get icon_mine_store(): Picture {
    return sharp(require('../../../assets/mine/icon_mine_store.png'))
  },
  get mine_icon_no_zone(): Picture {
    return sharp(require('../../../assets/mine/mine_icon_no_zone.png'))
  },
  get mine_icon_apply_fail(): Picture {
    return sharp(require('../../../assets/mine/mine_icon_apply_fail.png'))
  },
  // Loads `mine_apply_result_icon.png`, the same file as `mine_apply_result_icon` above. There is
  // no file named after this key, and a new drawing for one of the two shows up under both.
  get mine_icon_apply_success(): Picture {
    return sharp(require('../../../assets/mine/mine_apply_result_icon.png'))
  },
  get mine_bg_no_exist_house(): Picture {
    return sharp(require('../../../assets/mine/mine_bg_no_exist_house.png'))
  },
  get mine_v6_app_icon(): Picture {
    return sharp(require('../../../assets/mine/mine_v6_app_icon.png'))
  },
  get mine_house_invite_tel(): Picture {
    return sharp(require('../../../assets/mine/mine_house_invite_tel.png'))
  },
  get mine_house_invite_role(): Picture {
    return sharp(require('../../../assets/mine/mine_house_invite_role.png'))
  },
  get mine_icon_experience(): Picture {
    return sharp(require('../../../assets/mine/mine_icon_experience.png'))
  },
  get icon_mine_oauth(): Picture {
    return sharp(require('../../../assets/mine/icon_mine_oauth.png'))
  },
  get icon_mine_mivo_pocket(): Picture {
    return sharp(require('../../../assets/mine/icon_mine_mivo_pocket.png'))
  },
  get backup_bg_illustration(): Picture {
    return sharp(require('../../../assets/mine/backup_bg_illustration.png'))
  },
  get migrate_tip_bg_illustration(): Picture {
    return sharp(require('../../../assets/mine/migrate_tip_bg_illustration.png'))
  },
  // Returned without `sharp`, as is `app_share_other` below: the caller gets Metro's own asset
  // reference, a number in a native app. Wrapping it like its neighbours would change what callers
  // receive.
  get app_share_cn(): Picture {
    return require('../../../assets/mine/app_share_cn.png')
  },
  get app_share_other(): Picture {
    return require('../../../assets/mine/app_share_other.png')
  },
  // Goes through `sharp` again, so the three `app_share_` pictures don't all yield the same kind
  // of value.
  get app_share_download(): Picture {
    return sharp(require('../../../assets/mine/app_share_download.png'))
  },
}
