import { type ScreenProps } from '@/app/navigation'
import { type SvcRecord } from '@/app/store'
import { DevicePicker } from '@/device/picker'
import { lan_str } from '@/i18n'

import { actionTable } from '../commands/actionTable'

import { pick } from './pick'

const isOffered = ({ svcId }: SvcRecord) => svcId in actionTable

/**
 * Picker for one or more devices. The editor adds an action for each of them, and the user selects
 * its command there.
 */
export const AddDevicesView = ({ route: { params } }: ScreenProps<'Smart_SceneAddTask'>) => (
  <DevicePicker
    type="task"
    isSelectable={isOffered}
    confirmLabel={lan_str('app_determine')}
    onConfirm={(chosen) =>
      pick(
        params.editor,
        chosen.map(({ devId, ep, svcId }) => ({ cellGroup: 'task', devId, ep: Number(ep), svcId })),
      )
    }
  />
)
