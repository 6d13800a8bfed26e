import { useCallback } from 'react'

import { sevKey, store, useService } from '@/app/store'
import { makeVibration } from '@/app/utils/vibration'

import { isOnline, sendCommands, type PanelCommand } from '../commands'
import { type ControlViewProps } from '../control/panelProps'

/**
 * For panels that show no wait: their controls hold what was set until the device answers. Gives
 * false when the device is offline, refuses or can't be reached.
 */
export function usePanel({ devId, epNum }: ControlViewProps, { vibrates = false } = {}) {
  const record = useService(devId, epNum)
  const send = useCallback(
    async (...commands: PanelCommand[]) => {
      if (!isOnline(store.getState().devStore.sevmap[sevKey(devId, epNum)])) return false
      if (vibrates) void makeVibration()
      return sendCommands(devId, epNum, commands)
    },
    [devId, epNum, vibrates],
  )
  return { record, isOnline: isOnline(record), send }
}

export type Send = ReturnType<typeof usePanel>['send']
