import { NavigationService, type ScreenProps } from '@/app/navigation'
import { type SvcRecord } from '@/app/store'
import { DeviceList } from '@/device/picker'
import { Page } from '@/ui'

import { conditionTable } from './conditions'

const isOffered = ({ svcId }: SvcRecord) => svcId in conditionTable

/** Asks which device a routine waits for. */
export const TriggerDevicesView = ({ route: { params } }: ScreenProps<'Linkage_TriggerTask'>) => (
  <Page isFixed>
    <DeviceList
      type="trigger"
      isOffered={isOffered}
      onPress={({ devId, ep, svcId }) =>
        NavigationService.navigate('Linkage_TriggerDevice', { ...params, devId, ep, svcId })
      }
    />
  </Page>
)
