import { useCallback, useEffect, useRef } from 'react'

import { showNoAnswer } from '@/app/cloud'
import { GatewayDataUtil } from '@/app/gateway/gatewayData'
import { waitForEvent } from '@/app/gateway/waitForEvent'
import { NavigationService, useWhenOnTop } from '@/app/navigation'
import { SvcType } from '@/app/store/svcType'
import { awaitSleep, withTimeout } from '@/app/utils/async'
import { lan_str, type TextKey } from '@/i18n'
import { UI, useIsMounted } from '@/ui'

/** Attributes of the gateway's house service that report the result of a backup and of a restore. */
export const BACKUP = '36'
const RECOVERY = '37'

/** How long to wait for the gateway's result after the cloud request timed out. */
const LATE_RESULT_TIMEOUT = 20_000

interface Job {
  gwId: string
  attrId: string
  /** How long to wait for the gateway's result, in ms. */
  limit: number
  /** Starts the job. False: rejected; `undefined`: timeout, so it may have started or not. */
  start(): Promise<boolean | undefined>
}

/**
 * "unanswered": the request to start the job timed out, so the job may have started or not.
 * "silent": the job started, but no result arrived. "left": the user has left the screen, so the
 * result doesn't matter any more.
 */
type Outcome = 'done' | 'failed' | 'refused' | 'unanswered' | 'silent' | 'left'

/** Starts a job on a gateway and waits for the result that the gateway reports. */
export function useGatewayJob() {
  const isOpen = useIsMounted()
  const waiting = useRef<{ stop(): void }>(undefined)
  useEffect(() => () => waiting.current?.stop(), [])

  return useCallback(
    async ({ gwId, attrId, limit, start }: Job): Promise<Outcome> => {
      const result = waitForEvent('svc_attrsChangeCallback', ({ devId, attrsInfo }) => {
        const isResult = ({ svcId, attrId: id }: (typeof attrsInfo)[number]) =>
          String(svcId) === SvcType.svcGateway && String(id) === attrId
        const attribute = devId === gwId ? attrsInfo.find(isResult) : undefined
        return attribute && String(attribute.attrValue) === '0'
      })
      waiting.current = result
      // Race: the gateway may report the result before the cloud has confirmed the start.
      const isStarted = await Promise.race([start(), result.result.then(() => true)])
      if (isStarted === false) result.stop()
      const timeout = isStarted ? limit : LATE_RESULT_TIMEOUT
      const isDone = await withTimeout(timeout, result.result).catch(() => undefined)
      result.stop()
      if (!isOpen()) return 'left'
      if (isDone !== undefined) return isDone ? 'done' : 'failed'
      if (isStarted === false) return 'refused'
      return isStarted ? 'silent' : 'unanswered'
    },
    [isOpen],
  )
}

/** Delay in ms: the gateway restarts with the restored data and can't answer at once. */
const RESTART_DELAY = 2500

async function reloadAfterRestart() {
  GatewayDataUtil.clearGatewayData()
  await awaitSleep(RESTART_DELAY)
  void GatewayDataUtil.requestGatewayData()
}

interface Recovery extends Omit<Job, 'attrId'> {
  /** Text of the loading overlay. */
  text: string
  doneText: TextKey
  failText: TextKey
}

/** Restores a backup on a gateway, then reloads the gateway's data and opens the home screen. */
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
