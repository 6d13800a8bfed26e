/*
 * Describes the overload setting as data, a note and a list of power limits, and leaves the
 * drawing and sending to `SettingPage`.
 */
import { type ScreenProps } from '@/app/navigation'
import { useService } from '@/app/store'
import { wholeNumber } from '@/app/store/values'
import { withUnit } from '@/i18n'
import { numbers } from '@/ui'

import { SettingPage } from '../settings/settingPage'
import { type SettingRow } from '../settings/settingRow'

const rows: SettingRow[] = [
  { kind: 'note', label: 'device_overload_protection_1' },
  {
    kind: 'list',
    label: 'device_overload_protection',
    // The label is in kilowatts but the value is a thousand times that: 3 gives the value '3000'
    // next to a label of 3 kW.
    choices: () =>
      numbers(1, 11)
        .reverse()
        .map((kilowatts) => [String(kilowatts * 1000), withUnit(kilowatts, 'kW')]),
    value: ({ attrId5 }) => String(wholeNumber(attrId5)),
    command: (cmdValue) => ({ cmdId: '6', cmdValue }),
  },
]

/** Page to select the power above which a circuit breaker switches off. */
export function OverloadPage({ route }: ScreenProps<'DeviceDetail_Overload'>) {
  const record = useService(route.params.devId, route.params.epNum)
  return <SettingPage title="device_overload_protection" rows={rows} record={record} />
}
