import { askDevice } from '@/app/gateway/requests'
import { sevKey, store, type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import { UI } from '@/ui'

/** A command to the endpoint that a panel shows; its own service unless another is named. */
export interface PanelCommand {
  cmdId: string
  cmdValue?: unknown
  svcId?: string
}

export const isOnline = (record: SvcRecord | undefined) => !!record && record.state !== '0'

/** A report that repeats what the record holds is no news. */
export const isUnchanged = (record: SvcRecord | undefined, before: SvcRecord | undefined) =>
  record === before || JSON.stringify(record) === JSON.stringify(before)

/** What a device that refuses, or can't be reached, comes to for the user. */
export const tellTimeout = () => UI.Toast(lan_str('device_link_outtime'), 3000, false, 'center')

/** Sends without a wait; true unless the device refused or couldn't be reached. */
export async function sendCommands(
  devId: string,
  epNum: number,
  commands: PanelCommand[],
): Promise<boolean> {
  const record = store.getState().devStore.sevmap[sevKey(devId, epNum)]
  const cmds = commands.map(({ svcId = record?.svcId ?? '', cmdId, ...value }) => ({
    endpoint: epNum,
    svcId,
    cmdId,
    ...('cmdValue' in value ? value : { cmdValue: '' }),
  }))
  const answers = await askDevice(devId, ...cmds)
  return answers.every(({ status }) => status >= 0)
}
