import { type ScreenProps } from '@/app/navigation'
import { useService } from '@/app/store'
import { SvcType, type SvcId } from '@/app/store/svcType'
import { lan_str } from '@/i18n'

import { ChoicePage } from './choicePage'

/** Where each type keeps the setting, and what changes it. */
const places: Partial<Record<SvcId, { attribute: number; cmdId: string }>> = {
  [SvcType.svcSwitch]: { attribute: 6, cmdId: '5' },
  [SvcType.svcCircuitBreaker]: { attribute: 4, cmdId: '5' },
  [SvcType.svcSocket]: { attribute: 8, cmdId: '5' },
  [SvcType.svcWarmLightController]: { attribute: 7, cmdId: '14' },
  [SvcType.svcColorLightController]: { attribute: 7, cmdId: '14' },
}

/** What an outlet or a light does when the power comes back. */
export function PowerOnPage({ route }: ScreenProps<'DeviceDetail_StateHold'>) {
  const { devId, epNum } = route.params
  const record = useService(devId, epNum)
  const { attribute, cmdId = '5' } = (record && places[record.svcId]) ?? {}
  return (
    <ChoicePage
      title={lan_str('device_state')}
      explanation={lan_str('device_state_hint')}
      choices={[
        { value: '1', name: lan_str('device_state_1') },
        { value: '0', name: lan_str('device_state_2') },
      ]}
      record={record}
      current={attribute ? String(record?.[`attrId${attribute}`] ?? '') : ''}
      command={(cmdValue) => ({ cmdId, cmdValue })}
    />
  )
}
