import { useCallback, useEffect, useRef, useState } from 'react'

import { sevKey, store, useService, type SvcRecord } from '@/app/store'
import { makeVibration } from '@/app/utils/vibration'

import { isOnline, isUnchanged, sendCommands, tellTimeout, type PanelCommand } from '../commands'

const ANSWER_LIMIT = 15_000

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
