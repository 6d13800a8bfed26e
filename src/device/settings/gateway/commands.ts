/*
 * Sends commands to the gateway itself, two of them behind a confirmation dialog. `restart` and
 * `startDebugging` wait for the user's consent and then use `command`, which reports errors
 * itself, so its callers need no error message of their own.
 */
import { sendToDevice, houseCmd } from '@/app/gateway/requests'
import { lan_str } from '@/i18n'
import { UI } from '@/ui'

import { showRequestFailed } from '../../commands'

/** Sends a command to the gateway itself. On an error it shows a toast and returns false. */
export async function command(devId: string, cmdId: string, value = ''): Promise<boolean> {
  const [{ status }] = await sendToDevice(devId, houseCmd(cmdId, value))
  if (status < 0) showRequestFailed()
  return status >= 0
}

export async function restart(devId: string) {
  const agrees = await UI.confirm({
    title: lan_str('device_restart_the_gateway'),
    bodyText: lan_str('device_restart_the_gateway_hint'),
    confirmLabelText: lan_str('device_reboot'),
  })
  // A declined dialog sends nothing, and a negative status skips this toast because `command` has
  // already shown one.
  if (agrees && (await command(devId, '5')))
    UI.Toast(lan_str('gateway_reboot_ing'), 1000, true, 'bottom')
}

export async function startDebugging(devId: string) {
  const agrees = await UI.confirm({
    title: lan_str('device_open_debug_mode'),
    bodyText: lan_str('device_open_debug_mode_hint'),
    confirmLabelText: lan_str('device_opened'),
  })
  if (agrees) await command(devId, '999', '1')
}
