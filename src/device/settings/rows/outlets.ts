import { NavigationService } from '@/app/navigation'
import { type SvcRecord } from '@/app/store'
import { isFilled } from '@/app/store/values'

import { hasRange, takes, type CommandRow, type PageRow, type SettingRow } from '../settingRow'

const statistics: PageRow = {
  kind: 'page',
  label: 'device_statistics',
  offline: 'works',
  open: ({ devId, svcId }) => NavigationService.navigate('Device_SetCharts', { devId, svcId }),
}

const clearEnergy: CommandRow = {
  kind: 'command',
  label: 'device_power_reset',
  shownIf: takes('4'),
  question: () => ({ title: 'house_hint', text: 'device_power_reset_hint' }),
  command: () => ({ cmdId: '4' }),
}

/** What the outlet does when the power comes back; the attribute that tells it differs. */
const afterPowerCut = (attribute: number): PageRow => ({
  kind: 'page',
  label: 'device_state',
  shownIf: (record: SvcRecord) => {
    const value = record[`attrId${attribute}`]
    return isFilled(value) && String(value) !== '2'
  },
  open: ({ devId, svcId, ep }) =>
    NavigationService.navigate('DeviceDetail_StateHold', { devId, svcId, epNum: ep }),
})

export const meteringSwitch: SettingRow[] = [
  { ...statistics, shownIf: hasRange(5) },
  clearEnergy,
  afterPowerCut(6),
  {
    kind: 'switch',
    label: 'switch_backlight',
    shownIf: takes('7'),
    value: ({ attrId3 }) => String(attrId3) === '1',
    command: (isOn) => ({ cmdId: '7', cmdValue: isOn ? '1' : '0' }),
  },
]
