import { useCallback, useEffect, useRef, useState } from 'react'

import { askDevice } from '@/app/gateway/requests'
import { sevKey, store, useService, type SvcRecord } from '@/app/store'
import { makeVibration } from '@/app/utils/vibration'
import { lan_str } from '@/i18n'
import { UI } from '@/ui'

const ANSWER_LIMIT = 15_000

/** A command to the endpoint that a panel shows; its own service unless another is named. */
export interface PanelCommand {
  cmdId: string
  cmdValue?: unknown
  svcId?: string
}

export const isOnline = (record: SvcRecord | undefined) => !!record && record.state !== '0'

/** A report that repeats what the record holds is no news. */
export const isUnchanged = (record: SvcRecord | undefined, before: SvcRecord | undefined) =>
  record === before || JSON.stringify(record) === JSON.stringify(before)

/** What a device that refuses, or can't be reached, comes to for the user. */
export const tellTimeout = () => UI.Toast(lan_str('device_link_outtime'), 3000, false, 'center')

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
  const busy = !!waiting && isUnchanged(record, waiting.record)
  if (waiting && !busy) setWaiting(undefined)

  const stop = useCallback(() => {
    clearTimeout(timer.current)
    timer.current = undefined
  }, [])
  const giveUp = useCallback(() => {
    stop()
    setWaiting(undefined)
    tellTimeout()
  }, [stop])

  useEffect(() => {
    if (!busy) stop()
  }, [busy, stop])
  useEffect(() => stop, [stop])

  const send = useCallback(
    async (...commands: PanelCommand[]) => {
      const current = store.getState().devStore.sevmap[sevKey(devId, epNum)]
      if (!isOnline(current)) return false
      void makeVibration()
      stop()
      const limit = setTimeout(giveUp, ANSWER_LIMIT)
      timer.current = limit
      setWaiting({ record: current })
      const isAccepted = await sendCommands(devId, epNum, commands)
      // A later command may be under way by now.
      if (!isAccepted && timer.current === limit) giveUp()
      return isAccepted
    },
    [devId, epNum, giveUp, stop],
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
  const cmds = commands.map(({ svcId = record?.svcId ?? '', cmdId, ...value }) => ({
    endpoint: epNum,
    svcId,
    cmdId,
    ...('cmdValue' in value ? value : { cmdValue: '' }),
  }))
  const answers = await askDevice(devId, ...cmds)
  return answers.every(({ status }) => status >= 0)
}
