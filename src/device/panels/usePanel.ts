import { useCallback } from 'react'

import { NO_ANSWER } from '@/app/gateway/requests'
import { sevKey, store, useService, type SvcRecord } from '@/app/store'
import { makeVibration } from '@/app/utils/vibration'
import { useSecondTap, useWishes } from '@/ui'

import { askEndpoint, isOnline, tellTimeout, type PanelCommand } from '../commands'
import { type ControlViewProps } from '../panelProps'

/** What a command makes of the attributes, once the device has done it. */
type Outcome = Partial<Record<`attrId${number}`, unknown>>

const unknown: Partial<SvcRecord> = {}

/**
 * For panels that show no wait. Their `record` is the device's own with what was set last, which a
 * refusal takes back. No answer is told; `send` gives false when the device is offline, refuses or can't be reached.
 */
export function usePanel({ devId, epNum }: ControlViewProps, { vibrates = false } = {}) {
  const reported = useService(devId, epNum)
  const { shown, wish, isAwaited } = useWishes<Partial<SvcRecord>>(reported ?? unknown)
  const record = reported && (shown as SvcRecord)
  const isSecondTap = useSecondTap()

  const send = useCallback(
    async (...commands: PanelCommand[]) => {
      if (!isOnline(store.getState().devStore.sevmap[sevKey(devId, epNum)])) return false
      if (vibrates) void makeVibration()
      const status = await askEndpoint(devId, epNum, commands)
      if (status === NO_ANSWER) tellTimeout()
      return status >= 0
    },
    [devId, epNum, vibrates],
  )
  /** For what isn't reported, and is to happen once however fast one taps. */
  function order(command: PanelCommand) {
    if (!isSecondTap(JSON.stringify(command))) void send(command)
  }

  function set(outcome: Outcome, ...commands: PanelCommand[]) {
    void wish(outcome, () => send(...commands))
  }

  /** For what a tap turns over: the next one has to wait for the answer, and is no part of a double tap. */
  function turn(outcome: Outcome, ...commands: PanelCommand[]) {
    const names = Object.keys(outcome) as (keyof Outcome)[]
    if (!isSecondTap(names.join()) && !names.some(isAwaited)) set(outcome, ...commands)
  }

  return { record, isOnline: isOnline(record), isAwaited, send, order, set, turn }
}

export type Panel = ReturnType<typeof usePanel>
