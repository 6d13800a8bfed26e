import { createContext, use } from 'react'

import { type SvcRecord } from '@/app/store'
import { useOptimisticValues } from '@/ui'

import { sendOptimistic, showRequestFailed, type PanelCommand } from '../commands'

/** Sends what a row asks for; true once it is taken. The record then has news of it. */
export type Send = (command: PanelCommand, record: SvcRecord, endpoint?: number) => Promise<boolean>

export const toDevice: Send = (command, { devId, svcId, ep }, endpoint = ep) =>
  sendOptimistic(devId, endpoint, [{ svcId, ...command }])

/** Where the rows of a page send to, when that isn't their device. */
export const SendContext = createContext(toDevice)
export const useSend = () => use(SendContext)

interface Change {
  command: PanelCommand
  /** Where the command goes, when that isn't the record's endpoint. */
  endpoint?: number
  /** The device is asked for what it already has, or for nothing that it reports. */
  expectsNoReport?: boolean
}

/**
 * Sends what the user asks of a row. Until the record has news of what the row shows, it waits with
 * the old value; a refusal or silence is told.
 */
export function useChange(record: SvcRecord | undefined, shown: string) {
  const send = useSend()
  const { setValues, isWaiting } = useOptimisticValues<{ row: unknown }>(
    { row: shown },
    showRequestFailed,
  )

  async function change({ command, endpoint = record?.ep, expectsNoReport }: Change) {
    if (!record || endpoint === undefined) return
    // What another endpoint reports is no news of this one; otherwise whatever comes is the answer.
    const row = expectsNoReport || endpoint !== record.ep ? shown : command
    await setValues({ row }, () => send(command, record, endpoint))
  }

  return { isBusy: isWaiting, change }
}
