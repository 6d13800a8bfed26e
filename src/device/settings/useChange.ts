import { type SvcRecord } from '@/app/store'
import { useWishes } from '@/ui'

import { sendCommands, tellTimeout, type PanelCommand } from '../commands'

interface Change {
  command: PanelCommand
  /** Where the command goes, when that isn't the record's endpoint. */
  endpoint?: number
  /** The device is asked for what it already has, or for nothing that it reports. */
  isNoNews?: boolean
}

/**
 * Sends what the user asks of a row. Until the record has news of what the row shows, it waits with
 * the old value; a refusal or silence is told.
 */
export function useChange(record: SvcRecord | undefined, shown: string) {
  const { wish, isWaiting } = useWishes<{ row: unknown }>({ row: shown }, tellTimeout)

  async function change({ command, endpoint = record?.ep, isNoNews }: Change) {
    if (!record || endpoint === undefined) return
    const { devId, svcId, ep } = record
    // What another endpoint reports is no news of this one; otherwise whatever comes is the answer.
    const row = isNoNews || endpoint !== ep ? shown : command
    await wish({ row }, () => sendCommands(devId, endpoint, [{ svcId, ...command }]))
  }

  return { isBusy: isWaiting, change }
}
