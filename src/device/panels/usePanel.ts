import { sendToDevice, NO_ANSWER, setDeviceState } from '@/app/gateway/requests'
import { sevKey, store, useService } from '@/app/store'
import { makeVibration } from '@/app/utils/vibration'
import { useIsMounted, useDoubleTapGuard } from '@/ui'

import { askEndpoint, isOnline, showFailure, type PanelCommand } from '../commands'
import { type ControlViewProps } from '../panelProps'
import { setAttributes, useOptimisticRecords, type ExpectedValues } from '../optimisticRecords'

/**
 * State and commands of a device panel, with optimistic updates. `reported` is the last reported
 * state. `record` also contains the optimistic values, which the device hasn't confirmed yet; a
 * rejection rolls them back. Every press is sent, but toggles ignore the second tap of a double
 * tap.
 */
export function usePanel({ devId, epNum }: ControlViewProps, { vibrates = false } = {}) {
  const reported = useService(devId, epNum)
  const withOptimistic = useOptimisticRecords()
  const record = reported && withOptimistic(reported)
  const isRepeatedTap = useDoubleTapGuard()
  const isOpen = useIsMounted()

  async function request(
    commands: PanelCommand[],
    showError: typeof showFailure,
    sendFn = sendToDevice,
  ) {
    if (!isOnline(store.getState().devStore.sevmap[sevKey(devId, epNum)])) {
      showError('offline')
      return false
    }
    if (vibrates) void makeVibration()
    const status = await askEndpoint(devId, epNum, commands, sendFn)
    if (status < 0) showError(status)
    return status >= 0
  }
  /**
   * Sends commands that change no reported state. Every error is shown as a toast, as the panel
   * itself wouldn't show that a command has failed.
   */
  const send = (...commands: PanelCommand[]) => request(commands, showFailure)

  function set(expected: ExpectedValues, ...commands: PanelCommand[]) {
    // A rejection is visible on the open panel, as the value rolls back. Show an error only on a
    // timeout or after the panel has closed.
    const showError: typeof showFailure = (status) => {
      if (status === NO_ANSWER || !isOpen()) showFailure(status)
    }
    return setAttributes([[{ devId, ep: epNum }, expected]], () =>
      request(commands, showError, setDeviceState),
    )
  }

  function sendToggle(expected: ExpectedValues, ...commands: PanelCommand[]) {
    if (!isRepeatedTap(Object.keys(expected).join())) void set(expected, ...commands)
  }

  return { reported, record, isOnline: isOnline(record), send, set, sendToggle }
}

export type Panel = ReturnType<typeof usePanel>
