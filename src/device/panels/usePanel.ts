import { sendToDevice, NO_ANSWER, setDeviceState } from '@/app/gateway/requests'
import { sevKey, store, useService } from '@/app/store'
import { makeVibration } from '@/app/utils/vibration'
import { useIsMounted, useDoubleTapGuard } from '@/ui'

import { askEndpoint, isOnline, showFailure, type PanelCommand } from '../commands'
import { type ControlViewProps } from '../panelProps'
import { setAttributes, useOptimisticRecords, type ExpectedValues } from '../optimisticRecords'

/**
 * For panels that show no wait. Their `record` is the device's own (`reported`) with what was set last,
 * which a refusal takes back. Every press goes out; only what a tap turns over takes a double tap for one.
 */
export function usePanel({ devId, epNum }: ControlViewProps, { vibrates = false } = {}) {
  const reported = useService(devId, epNum)
  const withOptimistic = useOptimisticRecords()
  const record = reported && withOptimistic(reported)
  const isRepeatedTap = useDoubleTapGuard()
  const isOpen = useIsMounted()

  async function request(commands: PanelCommand[], tell: typeof showFailure, way = sendToDevice) {
    if (!isOnline(store.getState().devStore.sevmap[sevKey(devId, epNum)])) {
      tell('offline')
      return false
    }
    if (vibrates) void makeVibration()
    const status = await askEndpoint(devId, epNum, commands, way)
    if (status < 0) tell(status)
    return status >= 0
  }
  /** For what isn't reported: nothing else would show that it was refused, or not sent. */
  const send = (...commands: PanelCommand[]) => request(commands, showFailure)

  function set(outcome: ExpectedValues, ...commands: PanelCommand[]) {
    // A refusal shows by itself, while there is a panel to show it.
    const tell: typeof showFailure = (status) => {
      if (status === NO_ANSWER || !isOpen()) showFailure(status)
    }
    return setAttributes([[{ devId, ep: epNum }, outcome]], () =>
      request(commands, tell, setDeviceState),
    )
  }

  function sendToggle(outcome: ExpectedValues, ...commands: PanelCommand[]) {
    if (!isRepeatedTap(Object.keys(outcome).join())) void set(outcome, ...commands)
  }

  return { reported, record, isOnline: isOnline(record), send, set, turn: sendToggle }
}

export type Panel = ReturnType<typeof usePanel>
