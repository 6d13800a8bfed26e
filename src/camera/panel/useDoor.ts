import { NO_ANSWER } from '@/app/gateway/requests'
import { type SvcRecord } from '@/app/store'
import { askEndpoint, showRequestFailed } from '@/device/commands'
import { usePressFeedback } from '@/device/panels/usePressFeedback'
import { lan_str } from '@/i18n'
import { UI, useDoubleTapGuard } from '@/ui'

const DOOR = 'door'

/** Tells whether it was told, as the door itself has no state. A camera that can be seen is asked, whatever the home thinks. */
async function open({ devId, ep }: SvcRecord): Promise<boolean> {
  const status = await askEndpoint(devId, Number(ep), [{ cmdId: '3', cmdValue: '1' }])
  const isTold = status >= 0
  if (status === NO_ANSWER) showRequestFailed()
  else UI.Toast(lan_str(isTold ? 'camera_door_told' : 'camera_door_refused'), 3000, true, 'center')
  return isTold
}

/** The door that a door phone opens. */
export function useDoor(record: SvcRecord) {
  const { give, isOnItsWay } = usePressFeedback()
  const isRepeatedTap = useDoubleTapGuard()
  return {
    isOpening: isOnItsWay(DOOR),
    openDoor: () => void (isRepeatedTap(DOOR) || give(DOOR, () => open(record))),
  }
}
