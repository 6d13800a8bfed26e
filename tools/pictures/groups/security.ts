import * as c from '../palette'
import { disc } from '../looks'
import { blur } from '../paint'
import { scene, type PictureTable } from '../picture'
import { path } from '../shapes'

/** Outline of the speech bubble for the security button. Its tip points upwards, near the right end. */
const bubble =
  'M20 16H136L144 7L152 16H160Q168 16 168 24V140Q168 148 160 148H20Q12 148 12 140V24Q12 16 20 16Z'

export const security: PictureTable = {
  icon_gw_add_security: disc('plus', c.green, 24),
  icon_gw_security_bg: scene(
    180,
    160,
    path(bubble, '#1B3A30', `opacity="0.22" transform="translate(0 3)" ${blur(5)}`),
    path(bubble, c.white),
  ),
}
