import { NO_ANSWER } from '@/app/gateway/requests'
import { type SvcRecord } from '@/app/store'
import { askEndpoint, showRequestFailed } from '@/device/commands'
import { usePressFeedback } from '@/device/panels/usePressFeedback'
import { lan_str } from '@/i18n'
import { UI, useDoubleTapGuard } from '@/ui'

const DOOR = 'door'

/**
 * Sends the command to open the door, and shows a toast with the result, as the door doesn't report
 * its state. Also sends it if the store lists the camera as offline, as the store may be outdated.
 */
async function open({ devId, ep }: SvcRecord): Promise<boolean> {
  const status = await askEndpoint(devId, Number(ep), [{ cmdId: '3', cmdValue: '1' }])
  const isTold = status >= 0
  if (status === NO_ANSWER) showRequestFailed()
  else UI.Toast(lan_str(isTold ? 'camera_door_told' : 'camera_door_refused'), 3000, true, 'center')
  return isTold
}

/** Returns a function that opens the door of a door phone, and whether the response to it is pending. */
export function useDoor(record: SvcRecord) {
  const { press, isPending } = usePressFeedback()
  const isRepeatedTap = useDoubleTapGuard()
  return {
    isOpening: isPending(DOOR),
    openDoor: () => void (isRepeatedTap(DOOR) || press(DOOR, () => open(record))),
  }
}
