import { useEffect, useState } from 'react'

import { type SvcRecord } from '@/app/store'
import { useIsOpen } from '@/ui'

import { sendCommands, tellTimeout, type PanelCommand } from '../commands'

const REPORT_LIMIT = 15_000

interface Change {
  command: PanelCommand
  /** Where the command goes, when that isn't the record's endpoint. */
  endpoint?: number
  /** The device is asked for what it already has, or for nothing that it reports. */
  isNoNews?: boolean
  /** Which of several choices it is, for `asked` to tell. */
  about?: string
}

/**
 * Sends what the user asks of a row. Until the record has news of what the row shows, it waits with
 * the old value; a refusal or silence is told.
 */
export function useChange(record: SvcRecord | undefined, shown: string) {
  const [attempt, setAttempt] = useState<{ instead: string; about: string }>()
  const isBusy = attempt?.instead === shown
  if (attempt && !isBusy) setAttempt(undefined)
  const isOpen = useIsOpen()

  useEffect(() => {
    if (!attempt) return
    const timer = setTimeout(() => {
      setAttempt(undefined)
      tellTimeout()
    }, REPORT_LIMIT)
    return () => clearTimeout(timer)
  }, [attempt])

  async function change({ command, endpoint = record?.ep, isNoNews, about = '' }: Change) {
    if (!record || endpoint === undefined) return
    const own = { instead: shown, about }
    setAttempt(own)
    const { devId, svcId } = record
    const isAccepted = await sendCommands(devId, endpoint, [{ svcId, ...command }])
    if (!isOpen()) return
    // What another endpoint reports is no news of this one.
    if (isAccepted && !isNoNews && endpoint === record.ep) return
    setAttempt((latest) => (latest === own ? undefined : latest))
    if (!isAccepted) tellTimeout()
  }

  return { isBusy, asked: isBusy ? attempt.about : undefined, change }
}
