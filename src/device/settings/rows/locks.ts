/*
 * Builds the list of setting rows for a lock. A range attribute or a supported command in the
 * record decides whether most rows appear, and a press on a page row passes that same record on to
 * the screen it opens. Most rows are also limited to administrators.
 */
import { supportsCommands } from '@/app/store/record'
import { isFilled } from '@/app/store/values'
import { lan_str } from '@/i18n'

import { openLockUserPages } from '../../lockUsers/openLockUserPages'
import { endpoint, hasRange, isOn, leadsTo, type SettingRow } from '../settingRow'

import { quietHours } from './bells'
import { BiometricRow } from './biometricRow'

export const lock: SettingRow[] = [
  {
    kind: 'page',
    label: 'device_lock_user_management',
    forAdministrators: true,
    shownIf: hasRange(10),
    open: (record) => void openLockUserPages('LockUserManager', record),
  },
  {
    kind: 'page',
    label: 'device_lock_share_password_key',
    forAdministrators: true,
    shownIf: supportsCommands('12'),
    open: (record) => void openLockUserPages('LockTemporaryPass', record),
  },
  { kind: 'custom', label: 'smartlock_touchid', Content: BiometricRow },
  { ...quietHours(7), forAdministrators: true, shownIf: hasRange(7) },
  leadsTo(
    'device_lock_door_status',
    'DoorPlateStatus',
    (record) => ({ ...endpoint(record), doorPlate: record.attrId17 }),
    {
      forAdministrators: true,
      shownIf: ({ attrId17Range }) => isFilled(attrId17Range),
      // Only the value "1" of attribute 17 gives the "yes" text; anything else, including a
      // missing value, gives the "no" text.
      value: (record) =>
        lan_str(isOn(17)(record) ? 'device_lock_door_status_yes' : 'device_lock_door_status_no'),
    },
  ),
]
