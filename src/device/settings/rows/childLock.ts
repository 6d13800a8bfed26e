import { lan_str } from '@/i18n'

import { isSet, toggle } from '../settingRow'

/** Child lock: disables the buttons on the device itself. */
export const childLock = (cmdId: string) =>
  toggle('device_child_lock', 14, cmdId, {
    shownIf: isSet(14),
    hint: () => lan_str('device_child_lock_hint'),
  })
