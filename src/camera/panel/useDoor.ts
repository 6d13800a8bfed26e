import { NO_ANSWER } from '@/app/gateway/requests'
import { type SvcRecord } from '@/app/store'
import { askEndpoint, showRequestFailed } from '@/device/commands'
import { usePressFeedback } from '@/device/panels/usePressFeedback'
import { lan_str } from '@/i18n'
import { UI, useDoubleTapGuard } from '@/ui'

const DOOR = 'door'

/**
 * Sends the command to open the door, and shows a toast with the result, as the door reports no
 * state. The command is sent even if the store lists the camera as offline, as that may be
 * outdated.
 */
async function open({ devId, ep }: SvcRecord): Promise<boolean> {
  const status = await askEndpoint(devId, Number(ep), [{ cmdId: '3', cmdValue: '1' }])
  const isTold = status >= 0
  if (status === NO_ANSWER) showRequestFailed()
  else UI.Toast(lan_str(isTold ? 'camera_door_told' : 'camera_door_refused'), 3000, true, 'center')
  return isTold
}

/** Opens the door of a door phone, and returns whether the response is pending. */
export function useDoor(record: SvcRecord) {
  const { press, isPending } = usePressFeedback()
  const isRepeatedTap = useDoubleTapGuard()
  return {
    isOpening: isPending(DOOR),
    openDoor: () => void (isRepeatedTap(DOOR) || press(DOOR, () => open(record))),
  }
}
