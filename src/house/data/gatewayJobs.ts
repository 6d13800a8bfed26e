import { useEffect, useRef } from 'react'

import { GatewayDataUtil } from '@/app/gateway/gatewayData'
import { NavigationService } from '@/app/navigation'
import { awaitSleep } from '@/app/utils/async'
import { lan_str, type TextKey } from '@/i18n'
import { TovikSDKEmitter } from '@/platform/bridge'
import { UI, useTimer } from '@/ui'

/** Where the gateway's house service tells how a job went. */
export const BACKUP = '36'
const RECOVERY = '37'

/** Hears how the gateway's jobs went, whoever gave them to it. */
export function useJobResult(job: string, onResult: (isDone: boolean) => void) {
  const latest = useRef(onResult)
  useEffect(() => {
    latest.current = onResult
  })
  useEffect(() => {
    const reports = TovikSDKEmitter.addListener('svc_attrsChangeCallback', ({ attrsInfo }) => {
      const [first] = attrsInfo
      if (String(first?.svcId) === '103' && String(first?.attrId) === job)
        latest.current(String(first?.attrValue) === '0')
    })
    return () => reports.remove()
  }, [job])
}

/**
 * Whether a box covers the screen until the gateway is heard. Nobody hears it for a screen that was
 * left: the box must not cover the next one.
 */
export function useWaiting() {
  const isWaiting = useRef(false)
  useEffect(
    () => () => {
      if (isWaiting.current) UI.Loading.hide()
      isWaiting.current = false
    },
    [],
  )
  return isWaiting
}

/** The gateway starts anew with other data, and needs a moment before it can be asked for it. */
const SETTLED = 2500

async function readAnew() {
  GatewayDataUtil.clearGatewayData()
  await awaitSleep(SETTLED)
  void GatewayDataUtil.requestGatewayData()
  UI.Loading.hide()
}

const openHome = () => NavigationService.navigate('HomeView')

interface RecoveryOptions {
  /** How long the gateway may be silent. */
  limit: number
  doneText: TextKey
  failText: TextKey
  /** Said when nothing was heard of it. */
  silenceText?: TextKey
}

/** Follows the gateway while it takes a backup over. */
export function useRecovery({ limit, doneText, failText, silenceText }: RecoveryOptions) {
  const timer = useTimer()
  const waitingRef = useWaiting()

  useJobResult(RECOVERY, (isDone) => {
    waitingRef.current = false
    timer.stop()
    if (!isDone) UI.Toast(lan_str(failText), 3000, true, 'bottom')
    void readAnew().then(async () => {
      if (!isDone) return
      await UI.tell('', lan_str(doneText))
      openHome()
    })
  })

  async function giveUp() {
    await readAnew()
    openHome()
    if (silenceText) UI.Toast(lan_str(silenceText), 5000, true, 'bottom')
  }
  /** `start` is true once the gateway has begun. It may be done before the cloud says so. */
  return async (start: () => Promise<boolean>) => {
    waitingRef.current = true
    const isStarted = await start()
    if (!isStarted) waitingRef.current = false
    if (waitingRef.current) timer.start(() => void giveUp(), limit)
    return isStarted
  }
}
