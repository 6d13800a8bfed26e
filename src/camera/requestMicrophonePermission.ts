import { lan_str } from '@/i18n'
import { askForMicrophone } from '@/platform/microphone'
import { UI } from '@/ui'

import { duringPrompt } from './live/useIsInForeground'

/**
 * Requests the microphone permission; shows a toast if it is denied, as the system may not prompt
 * again.
 */
export async function requestMicrophonePermission() {
  const isAllowed = await duringPrompt(askForMicrophone).catch(() => false)
  if (!isAllowed) UI.Toast(lan_str('device_camera_microphoneFail'), 3000, true, 'center')
  return isAllowed
}
