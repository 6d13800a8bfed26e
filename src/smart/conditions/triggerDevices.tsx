import { NavigationService, type ScreenProps } from '@/app/navigation'
import { type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { DeviceList } from '@/device/picker'
import { Page } from '@/ui'

import { conditionTable } from './conditions'

/** Leaves out dimmers: they can still be the trigger of older routines, but not of new ones. */
const isOffered = ({ svcId }: SvcRecord) =>
  svcId in conditionTable && svcId !== SvcType.svcDimmingBtn

/** Lets the user pick the device that triggers a routine. */
export const TriggerDevicesView = ({ route: { params } }: ScreenProps<'Linkage_TriggerTask'>) => (
  <Page noScrollView>
    <DeviceList
      type="trigger"
      isSelectable={isOffered}
      onPress={({ devId, ep, svcId }) =>
        NavigationService.navigate('Linkage_TriggerDevice', { ...params, devId, ep, svcId })
      }
    />
  </Page>
)
