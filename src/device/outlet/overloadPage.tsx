import { type ScreenProps } from '@/app/navigation'
import { useService } from '@/app/store'
import { wholeNumber } from '@/app/store/values'
import { lan_str, measure } from '@/i18n'
import { numbers } from '@/ui'

import { ChoicePage } from './choicePage'

const choices = numbers(1, 11)
  .reverse()
  .map((kilowatts) => ({ value: String(kilowatts * 1000), name: measure(kilowatts, 'kW') }))

/** The power above which a circuit breaker switches off. */
export function OverloadPage({ route }: ScreenProps<'DeviceDetail_Overload'>) {
  const { devId, epNum } = route.params
  const record = useService(devId, epNum)
  return (
    <ChoicePage
      title={lan_str('device_overload_protection')}
      explanation={lan_str('device_overload_protection_1')}
      choices={choices}
      record={record}
      current={String(wholeNumber(record?.attrId5))}
      command={(cmdValue) => ({ cmdId: '6', cmdValue })}
    />
  )
}
