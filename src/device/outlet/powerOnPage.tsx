/*
 * Describes the power-cut setting as data for `SettingPage`, with one set of rows for five service
 * types. The types keep the setting in different attributes and set it with different commands, so
 * both are looked up by the record's `svcId`.
 */
import { type ScreenProps } from '@/app/navigation'
import { useService } from '@/app/store'
import { attribute } from '@/app/store/record'
import { SvcType, type SvcId } from '@/app/store/svcType'
import { lan_str } from '@/i18n'

import { SettingPage } from '../settings/settingPage'
import { type SettingRow } from '../settings/settingRow'

/** Service type → attribute and command of the setting for the state after a power cut. */
const settingsByType: Partial<Record<SvcId, { attribute: number; cmdId: string }>> = {
  [SvcType.svcSwitch]: { attribute: 6, cmdId: '5' },
  [SvcType.svcCircuitBreaker]: { attribute: 4, cmdId: '5' },
  [SvcType.svcSocket]: { attribute: 8, cmdId: '5' },
  [SvcType.svcWarmLightController]: { attribute: 7, cmdId: '14' },
  [SvcType.svcColorLightController]: { attribute: 7, cmdId: '14' },
}

const rows: SettingRow[] = [
  { kind: 'note', label: 'device_state_hint' },
  {
    kind: 'list',
    label: 'device_state',
    choices: () => [
      ['1', lan_str('device_state_1')],
      ['0', lan_str('device_state_2')],
    ],
    // A service type that isn't in the table yields '', which matches neither choice.
    value: (record) => {
      const setting = settingsByType[record.svcId]
      return setting ? attribute(record, setting.attribute) : ''
    },
    // A warm light controller gets command '14', for example, and a socket '5', which is also the
    // fallback for other types.
    command: (cmdValue, { svcId }) => ({ cmdId: settingsByType[svcId]?.cmdId ?? '5', cmdValue }),
  },
]

/** Page to select the state of an outlet or light after a power cut. */
export function PowerOnPage({ route }: ScreenProps<'DeviceDetail_StateHold'>) {
  const record = useService(route.params.devId, route.params.epNum)
  return <SettingPage title="device_state" rows={rows} record={record} />
}
