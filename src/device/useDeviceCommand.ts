import { useCallback } from 'react'

import { setDeviceState } from '@/app/gateway/requests'
import { sevKey, store, useService, type SvcRecord } from '@/app/store'
import { makeVibration } from '@/app/utils/vibration'
import { useOptimisticValues } from '@/ui'

import { isOnline, sendOptimistic, showRequestFailed, type PanelCommand } from './commands'

const power = ({ attrId1 }: SvcRecord): unknown => attrId1

/**
 * Sends commands to a device. `busy` is true until the device reports a change of the value that
 * `shows` reads from its record. On an error or timeout a toast is shown, and the control returns
 * to the reported state.
 */
export function useDeviceCommand(devId: string, epNum: number, shows = power) {
  const record = useService(devId, epNum)
  const { setValues, isWaiting } = useOptimisticValues<{ value: unknown }>(
    { value: record && shows(record) },
    showRequestFailed,
  )

  /**
   * Like `send`, but the callback `work` sends the commands, for example in several requests.
   * Returns true once the device has accepted all of them.
   */
  const ask = useCallback(
    async (commands: PanelCommand[], work: () => Promise<boolean>) => {
      if (!isOnline(store.getState().devStore.sevmap[sevKey(devId, epNum)])) return false
      void makeVibration()
      // The new value isn't known in advance, so wait for any change: `commands` is set as the
      // expected value because no reported value can equal it.
      return setValues({ value: commands }, work)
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
