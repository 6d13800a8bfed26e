import { createContext, use } from 'react'

import { type SvcRecord } from '@/app/store'
import { useOptimisticValues } from '@/ui'

import { sendOptimistic, showRequestFailed, type PanelCommand } from '../commands'

/**
 * Sends the command of a row, and resolves to true once the command is accepted. The new value
 * arrives later, with a state report.
 */
export type Send = (command: PanelCommand, record: SvcRecord, endpoint?: number) => Promise<boolean>

export const toDevice: Send = (command, { devId, svcId, ep }, endpoint = ep) =>
  sendOptimistic(devId, endpoint, [{ svcId, ...command }])

/** Function that sends the commands of a page's rows; by default, to the device of the record. */
export const SendContext = createContext(toDevice)
export const useSend = () => use(SendContext)

interface Change {
  command: PanelCommand
  /** Endpoint that receives the command; defaults to that of the record. */
  endpoint?: number
  /**
   * True if no state report will follow, because the value stays the same or isn't reported. The
   * row then doesn't wait for a report.
   */
  expectsNoReport?: boolean
}

/**
 * Sends the command of a row. The row is busy and keeps its old value until the device reports a
 * new one; on an error or timeout a toast is shown.
 */
export function useChange(record: SvcRecord | undefined, shown: string) {
  const send = useSend()
  const { setValues, isWaiting } = useOptimisticValues<{ row: unknown }>(
    { row: shown },
    showRequestFailed,
  )

  async function change({ command, endpoint = record?.ep, expectsNoReport }: Change) {
    if (!record || endpoint === undefined) return
    // The new value is only known once the device reports it. Until then, the optimistic value is
    // `command`, a placeholder that no reported value equals: the row stays busy until the device
    // reports any change. If no report will change this row (none follows, or it is about another
    // endpoint), the optimistic value is the current value: the row is then only busy until the
    // response.
    const row = expectsNoReport || endpoint !== record.ep ? shown : command
    await setValues({ row }, () => send(command, record, endpoint))
  }

  return { isBusy: isWaiting, change }
}
