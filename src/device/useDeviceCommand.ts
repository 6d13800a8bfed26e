import { useCallback } from 'react'

import { setDeviceState } from '@/app/gateway/requests'
import { sevKey, store, useService, type SvcRecord } from '@/app/store'
import { makeVibration } from '@/app/utils/vibration'
import { useOptimisticValues } from '@/ui'

import { isOnline, sendOptimistic, showRequestFailed, type PanelCommand } from './commands'

const power = ({ attrId1 }: SvcRecord): unknown => attrId1

/**
 * Sends what the user asks of the device and shows the wait. The wait ends with news of what the control
 * `shows`; when the device refuses, can't be reached or stays silent, the user is told and the control is
 * back at what the record says.
 */
export function useDeviceCommand(devId: string, epNum: number, shows = power) {
  const record = useService(devId, epNum)
  const { setValues, isWaiting } = useOptimisticValues<{ news: unknown }>(
    { news: record && shows(record) },
    showRequestFailed,
  )

  /** For `commands` that take more than one request; true once the device has taken all of them. */
  const ask = useCallback(
    async (commands: PanelCommand[], work: () => Promise<boolean>) => {
      if (!isOnline(store.getState().devStore.sevmap[sevKey(devId, epNum)])) return false
      void makeVibration()
      // What it comes to can't be told beforehand: any news is an answer.
      return setValues({ news: commands }, work)
    },
    [devId, epNum, setValues],
  )
  const send = useCallback(
    (...commands: PanelCommand[]) =>
      ask(commands, () => sendOptimistic(devId, epNum, commands, setDeviceState)),
    [devId, epNum, ask],
  )

  return { record, busy: isWaiting, ask, send, isOnline: isOnline(record) }
}
