import { waitForLinkLoss } from '@/app/gateway/waitForEvent'
import { sendToDevice, NO_ANSWER } from '@/app/gateway/requests'
import { GONE } from '@/app/saving/saveEntry'
import { sevKey, store, type SvcRecord } from '@/app/store'
import { lan_str, type TextKey } from '@/i18n'
import { UI } from '@/ui'

/** Command to the endpoint that a panel shows. `svcId` defaults to the service of that endpoint. */
export interface PanelCommand {
  cmdId: string
  cmdValue?: unknown
  svcId?: string
}

export const isOnline = (record: SvcRecord | undefined) => !!record && record.state !== '0'

/** Toast "Request timed out"; also used when a device rejects a command. */
export const showRequestFailed = () =>
  UI.Toast(lan_str('device_link_outtime'), 3000, false, 'center')

/**
 * Toast for a failed request. After a timeout its text doesn't say "failed", as the command may
 * have been executed.
 */
export function showFailure(status: number | 'refused' | 'unanswered' | 'offline') {
  if (status === NO_ANSWER || status === 'unanswered') return showRequestFailed()
  const texts: Record<string, TextKey> = {
    offline: 'add_device_off_line',
    [GONE]: 'device_is_delete',
  }
  UI.Toast(lan_str(texts[status] ?? 'smart_set_failure'), 3000, true, 'center')
}

/**
 * Toast for a failed change of an entry that a device stores, such as a button of a remote control
 * or a credential of a lock. Either the entry was deleted in the meantime, or the request failed.
 */
export const showUnchanged = (status: number) =>
  status === GONE ? showFailure(status) : showRequestFailed()

/**
 * Sends commands to an endpoint and returns the lowest (worst) status. `ask` is the function that
 * sends them: pass `setDeviceState` if they may be resent after a lost connection.
 */
export async function askEndpoint(
  devId: string,
  epNum: number,
  commands: PanelCommand[],
  ask = sendToDevice,
): Promise<number> {
  const record = store.getState().devStore.sevmap[sevKey(devId, epNum)]
  const cmds = commands.map(({ svcId = record?.svcId ?? '', cmdId, ...value }) => ({
    endpoint: epNum,
    svcId,
    cmdId,
    ...('cmdValue' in value ? value : { cmdValue: '' }),
  }))
  const responses = await ask(devId, ...cmds)
  return Math.min(...responses.map(({ status }) => status))
}

/** Sends commands. Returns false if the device rejected one of them or couldn't be reached. */
export const sendCommands = async (...asked: Parameters<typeof askEndpoint>) =>
  (await askEndpoint(...asked)) >= 0

/**
 * Like `sendCommands`, for optimistic values: also returns true if the connection is lost before
 * the reply. The optimistic value then stays until the next state report, which contains the real
 * value.
 */
export async function sendOptimistic(...asked: Parameters<typeof askEndpoint>) {
  const { result: linkLoss, stop } = waitForLinkLoss()
  const status = await askEndpoint(...asked)
  stop()
  return status >= 0 || (status === NO_ANSWER && !!(await linkLoss))
}
