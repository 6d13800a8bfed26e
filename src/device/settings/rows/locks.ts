import { NavigationService } from '@/app/navigation'
import { type SvcRecord } from '@/app/store'
import { takes } from '@/app/store/record'
import { isFilled } from '@/app/store/values'
import { lan_str } from '@/i18n'

import { checkManager } from '../../lock/openLock'
import { endpoint, hasRange, isOn, leadsTo, type SettingRow } from '../settingRow'

import { quietHours } from './bells'
import { BiometricRow } from './biometricRow'

const lockOf = ({ devId, ep, svcId }: SvcRecord) => ({ epNum: ep, deviceId: devId, svcId })

/** Only who knows the manager's passcode comes to the users, if the lock can check it. */
async function openUsers(record: SvcRecord) {
  if (takes('2')(record) && !(await checkManager(record))) return
  NavigationService.navigate('LockUserManager', {
    ...lockOf(record),
    tempPassCount: record.attrId20,
    supportAddTempUser: isOn(21)(record),
    addTempUserType: record.attrId21 || '1',
    supportDeletePass: takes('7')(record),
  })
}

export const lock: SettingRow[] = [
  {
    kind: 'page',
    label: 'device_lock_user_management',
    forAdministrators: true,
    shownIf: hasRange(10),
    open: (record) => void openUsers(record),
  },
  leadsTo('device_lock_share_password_key', 'LockTemporaryPass', lockOf, {
    forAdministrators: true,
    shownIf: takes('12'),
  }),
  { kind: 'own', label: 'smartlock_touchid', Content: BiometricRow },
  { ...quietHours(7), forAdministrators: true, shownIf: hasRange(7) },
  leadsTo(
    'device_lock_door_status',
    'DoorPlateStatus',
    (record) => ({ ...endpoint(record), doorPlate: record.attrId17 }),
    {
      forAdministrators: true,
      shownIf: ({ attrId17Range }) => isFilled(attrId17Range),
      value: (record) =>
        lan_str(isOn(17)(record) ? 'device_lock_door_status_yes' : 'device_lock_door_status_no'),
    },
  ),
]
