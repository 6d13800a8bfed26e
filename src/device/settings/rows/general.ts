import { store } from '@/app/store'

import { endpoint, leadsTo, type SettingRow } from '../settingRow'

/** Row to share an outdoor light with another house. Shown only in the house that owns the light. */
const share = leadsTo(
  'device_share',
  'Device_ShareList',
  (record) => ({ ...endpoint(record), devType: record.devType }),
  {
    shownIf: ({ devType, devOwner }) =>
      devType === 'Op' && devOwner === store.getState().gwStore.houseInfo.mainGwId,
  },
)

/** Setting rows that don't depend on the service type. */
export const general: SettingRow[] = [share]
