import { store } from '@/app/store'

import { endpoint, leadsTo, type SettingRow } from '../settingRow'

/** Outdoor lights can be lent to another house, by the house that they belong to. */
const share = leadsTo(
  'device_share',
  'Device_ShareList',
  (record) => ({ ...endpoint(record), devType: record.devType }),
  {
    shownIf: ({ devType, devOwner }) =>
      devType === 'Op' && devOwner === store.getState().gwStore.houseInfo.mainGwId,
  },
)

/** What devices of any type may have. */
export const general: SettingRow[] = [share]
