import { useCallback, useEffect, useRef } from 'react'

import { showNoAnswer } from '@/app/cloud'
import { GatewayDataUtil } from '@/app/gateway/gatewayData'
import { waitForEvent } from '@/app/gateway/waitForEvent'
import { NavigationService, useWhenOnTop } from '@/app/navigation'
import { awaitSleep, withTimeout } from '@/app/utils/async'
import { lan_str, type TextKey } from '@/i18n'
import { UI, useIsMounted } from '@/ui'

/** Where the gateway's house service tells how a job went. */
export const BACKUP = '36'
const RECOVERY = '37'

/** So long it may still be heard after the cloud has left the question for it unanswered. */
const LATE_RESULT_TIMEOUT = 20_000

interface Job {
  gwId: string
  attrId: string
  /** How long the gateway may be silent. */
  limit: number
  /** True once the gateway has begun, false when that was refused; nothing without an answer. */
  start(): Promise<boolean | undefined>
}

/**
 * "unanswered": nobody knows whether it was begun. "silent": it was, but nobody knows how it went.
 * "left": the page is closed, and nobody waits any more.
 */
type Outcome = 'done' | 'failed' | 'refused' | 'unanswered' | 'silent' | 'left'

/** Gives a gateway work to do, and hears from that gateway how it went. */
export function useGatewayJob() {
  const isOpen = useIsMounted()
  const waiting = useRef<{ stop(): void }>(undefined)
  useEffect(() => () => waiting.current?.stop(), [])

  return useCallback(
    async ({ gwId, attrId, limit, start }: Job): Promise<Outcome> => {
      const result = waitForEvent('svc_attrsChangeCallback', ({ devId, attrsInfo }) => {
        const isResult = ({ svcId, attrId: id }: (typeof attrsInfo)[number]) =>
          String(svcId) === '103' && String(id) === attrId
        const attribute = devId === gwId ? attrsInfo.find(isResult) : undefined
        return attribute && String(attribute.attrValue) === '0'
      })
      waiting.current = result
      // The gateway may be done before the cloud says that it has begun.
      const isBegun = await Promise.race([start(), result.result.then(() => true)])
      if (isBegun === false) result.stop()
      const isDone = await withTimeout(isBegun ? limit : LATE_RESULT_TIMEOUT, result.result).catch(
        () => undefined,
      )
      result.stop()
      if (!isOpen()) return 'left'
      if (isDone !== undefined) return isDone ? 'done' : 'failed'
      if (isBegun === false) return 'refused'
      return isBegun ? 'silent' : 'unanswered'
    },
    [isOpen],
  )
}

/** The gateway starts anew with other data, and needs a moment before it can be asked for it. */
const RESTART_DELAY = 2500

async function reloadAfterRestart() {
  GatewayDataUtil.clearGatewayData()
  await awaitSleep(RESTART_DELAY)
  void GatewayDataUtil.requestGatewayData()
}

interface Recovery extends Omit<Job, 'attrId'> {
  /** Covers the screen meanwhile. */
  text: string
  doneText: TextKey
  failText: TextKey
}

/** Has a gateway take a backup over, and shows the home with it. */
export function useRecovery() {
  const run = useGatewayJob()
  const whenOnTop = useWhenOnTop()
  return async ({ text, doneText, failText, ...job }: Recovery): Promise<Outcome> => {
    const outcome = await UI.Loading.during(async () => {
      const outcome = await run({ ...job, attrId: RECOVERY })
      if (['done', 'failed', 'silent'].includes(outcome)) await reloadAfterRestart()
      return outcome
    }, text)
    if (outcome === 'unanswered') showNoAnswer()
    if (outcome === 'failed') UI.Toast(lan_str(failText), 3000, true, 'bottom')
    if (outcome === 'done') await UI.alert('', lan_str(doneText))
    if (outcome === 'done' || outcome === 'silent')
      whenOnTop(() => NavigationService.navigate('HomeView'))
    return outcome
  }
}
