import { createContext, use } from 'react'

import { type SvcRecord } from '@/app/store'
import { useOptimisticValues } from '@/ui'

import { sendOptimistic, showRequestFailed, type PanelCommand } from '../commands'

/**
 * Sends the command of a row; true once it is accepted. The new value then comes with a state
 * report.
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
   * True if no state report will follow, as the value stays the same or isn't reported: don't wait
   * for one.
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
    // Value to wait for. `command` is a placeholder that no reported value equals, so any reported
    // change ends the wait. If no report will change this row (none follows, or it is about another
    // endpoint), use the current value: the wait then ends with the response.
    const row = expectsNoReport || endpoint !== record.ep ? shown : command
    await setValues({ row }, () => send(command, record, endpoint))
  }

  return { isBusy: isWaiting, change }
}
