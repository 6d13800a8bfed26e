import { askDevice, NO_ANSWER, setDevice } from '@/app/gateway/requests'
import { sevKey, store, useService } from '@/app/store'
import { makeVibration } from '@/app/utils/vibration'
import { useIsOpen, useSecondTap } from '@/ui'

import { askEndpoint, isOnline, tellFailure, type PanelCommand } from '../commands'
import { type ControlViewProps } from '../panelProps'
import { setAttributes, useWished, type Outcome } from '../wishes'

/**
 * For panels that show no wait. Their `record` is the device's own (`reported`) with what was set last,
 * which a refusal takes back. Every press goes out; only what a tap turns over takes a double tap for one.
 */
export function usePanel({ devId, epNum }: ControlViewProps, { vibrates = false } = {}) {
  const reported = useService(devId, epNum)
  const wished = useWished()
  const record = reported && wished(reported)
  const isSecondTap = useSecondTap()
  const isOpen = useIsOpen()

  async function ask(commands: PanelCommand[], tell: typeof tellFailure, way = askDevice) {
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
  const send = (...commands: PanelCommand[]) => ask(commands, tellFailure)

  function set(outcome: Outcome, ...commands: PanelCommand[]) {
    // A refusal shows by itself, while there is a panel to show it.
    const tell: typeof tellFailure = (status) => {
      if (status === NO_ANSWER || !isOpen()) tellFailure(status)
    }
    return setAttributes([[{ devId, ep: epNum }, outcome]], () => ask(commands, tell, setDevice))
  }

  function turn(outcome: Outcome, ...commands: PanelCommand[]) {
    if (!isSecondTap(Object.keys(outcome).join())) void set(outcome, ...commands)
  }

  return { reported, record, isOnline: isOnline(record), send, set, turn }
}

export type Panel = ReturnType<typeof usePanel>
