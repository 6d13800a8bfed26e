import { useEffect, useState } from 'react'

import { type SvcRecord } from '@/app/store'
import { useIsOpen } from '@/ui'

import { sendCommands, tellTimeout, type PanelCommand } from '../control/useDeviceCommand'

const REPORT_LIMIT = 15_000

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
export function useChange(record: SvcRecord, shown: string) {
  const [asked, setAsked] = useState<{ instead: string }>()
  const isBusy = asked?.instead === shown
  if (asked && !isBusy) setAsked(undefined)
  const isOpen = useIsOpen()

  useEffect(() => {
    if (!asked) return
    const timer = setTimeout(() => {
      setAsked(undefined)
      tellTimeout()
    }, REPORT_LIMIT)
    return () => clearTimeout(timer)
  }, [asked])

  async function change({ command, endpoint = record.ep, isNoNews }: Change) {
    const attempt = { instead: shown }
    setAsked(attempt)
    const { devId, svcId } = record
    const isAccepted = await sendCommands(devId, endpoint, [{ svcId, ...command }])
    if (!isOpen()) return
    // What another endpoint reports is no news of this one.
    if (isAccepted && !isNoNews && endpoint === record.ep) return
    setAsked((latest) => (latest === attempt ? undefined : latest))
    if (!isAccepted) tellTimeout()
  }

  return { isBusy, change }
}
