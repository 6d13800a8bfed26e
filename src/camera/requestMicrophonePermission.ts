import { lan_str } from '@/i18n'
import { askForMicrophone } from '@/platform/microphone'
import { UI } from '@/ui'

import { duringPrompt } from './live/useIsInForeground'

/** Whether the microphone can be had; a phone that was refused once doesn't ask again, so it is said. */
export async function requestMicrophonePermission() {
  const isAllowed = await duringPrompt(askForMicrophone).catch(() => false)
  if (!isAllowed) UI.Toast(lan_str('device_camera_microphoneFail'), 3000, true, 'center')
  return isAllowed
}
