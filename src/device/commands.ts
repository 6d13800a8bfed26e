import { waitForLinkLoss } from '@/app/gateway/waitForEvent'
import { sendToDevice, NO_ANSWER } from '@/app/gateway/requests'
import { GONE } from '@/app/saving/saveEntry'
import { sevKey, store, type SvcRecord } from '@/app/store'
import { lan_str, type TextKey } from '@/i18n'
import { UI } from '@/ui'

/** A command to the endpoint that a panel shows; its own service unless another is named. */
export interface PanelCommand {
  cmdId: string
  cmdValue?: unknown
  svcId?: string
}

export const isOnline = (record: SvcRecord | undefined) => !!record && record.state !== '0'

/** What a device that refuses, or can't be reached, comes to for the user. */
export const showRequestFailed = () =>
  UI.Toast(lan_str('device_link_outtime'), 3000, false, 'center')

/** What got no answer may have been done, so it isn't called a failure. */
export function showFailure(status: number | 'refused' | 'unanswered' | 'offline') {
  if (status === NO_ANSWER || status === 'unanswered') return showRequestFailed()
  const texts: Record<string, TextKey> = {
    offline: 'add_device_off_line',
    [GONE]: 'device_is_delete',
  }
  UI.Toast(lan_str(texts[status] ?? 'smart_set_failure'), 3000, true, 'center')
}

/** Why a key that the device keeps isn't changed. */
export const showUnchanged = (status: number) =>
  status === GONE ? showFailure(status) : showRequestFailed()

/** Sends commands and gives the worst that became of any; `ask` may be one that a falling link doesn't end. */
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
  const answers = await ask(devId, ...cmds)
  return Math.min(...answers.map(({ status }) => status))
}

/** True unless the device refused or couldn't be reached. */
export const sendCommands = async (...asked: Parameters<typeof askEndpoint>) =>
  (await askEndpoint(...asked)) >= 0

/** The same for a wish, which waits for news of the device: they also tell what a falling link left in doubt. */
export async function sendOptimistic(...asked: Parameters<typeof askEndpoint>) {
  const { result: linkLoss, stop } = waitForLinkLoss()
  const status = await askEndpoint(...asked)
  stop()
  return status >= 0 || (status === NO_ANSWER && !!(await linkLoss))
}
