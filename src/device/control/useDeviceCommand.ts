import { useCallback, useEffect, useRef, useState } from 'react'

import { sevKey, store, useService, type SvcRecord } from '@/app/store'
import { makeVibration } from '@/app/utils/vibration'
import { lan_str } from '@/i18n'
import { TovikSDKManager, type SvcCmd } from '@/platform/bridge'
import { log } from '@/platform/log'
import { UI } from '@/ui'

const ANSWER_LIMIT = 15_000

/** A command to the endpoint that a panel shows; its own service unless another is named. */
export interface PanelCommand {
  cmdId: string
  cmdValue?: unknown
  svcId?: string
}

const isOnline = (record: SvcRecord | undefined) => !!record && record.state !== '0'

const tellTimeout = () => UI.Toast(lan_str('device_link_outtime'), 3000, false, 'center')

/**
 * Sends what the user asks of the device and shows the wait. The wait ends when the device reports
 * anything new; when it refuses, can't be reached or stays silent, the user is told and the control
 * is back at what the record says.
 */
export function useDeviceCommand(devId: string, epNum: number) {
  const record = useService(devId, epNum)
  const [waiting, setWaiting] = useState<{ record?: SvcRecord }>()
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)

  // Another record, or another state of it, is the answer.
  const busy = !!waiting && waiting.record === record

  const giveUp = useCallback(() => {
    clearTimeout(timer.current)
    setWaiting(undefined)
    tellTimeout()
  }, [])

  useEffect(() => {
    if (!busy) clearTimeout(timer.current)
  }, [busy])
  useEffect(() => () => clearTimeout(timer.current), [])

  const send = useCallback(
    (...commands: PanelCommand[]) => {
      const current = store.getState().devStore.sevmap[sevKey(devId, epNum)]
      if (!isOnline(current)) return
      void makeVibration()
      clearTimeout(timer.current)
      timer.current = setTimeout(giveUp, ANSWER_LIMIT)
      const wait = { record: current }
      setWaiting(wait)
      const isStillAsked = () =>
        store.getState().devStore.sevmap[sevKey(devId, epNum)] === wait.record
      sendCommands(devId, epNum, commands).then((accepted) => {
        if (!accepted && isStillAsked()) giveUp()
      })
    },
    [devId, epNum, giveUp],
  )

  return { record, busy, send, isOnline: isOnline(record) }
}

/** Sends without a wait; true unless the device refused or couldn't be reached. */
export async function sendCommands(
  devId: string,
  epNum: number,
  commands: PanelCommand[],
): Promise<boolean> {
  const record = store.getState().devStore.sevmap[sevKey(devId, epNum)]
  const cmds: SvcCmd[] = commands.map(({ svcId = record?.svcId ?? '', cmdId, ...value }) => ({
    endpoint: epNum,
    svcId,
    cmdId,
    ...('cmdValue' in value ? value : { cmdValue: '' }),
  }))
  try {
    const { info } = await TovikSDKManager.dev_svcCmdsRequest(devId, cmds)
    return !info?.some(({ status }) => Number(status) < 0)
  } catch (error) {
    log.warn(`command to ${devId}: ${error}`)
    return false
  }
}
