import { isConnected, sendToDevice, NO_ANSWER, setDeviceState } from '@/app/gateway/requests'
import { waitForEvent, waitForLinkLoss } from '@/app/gateway/waitForEvent'
import { sevKey, store, useService } from '@/app/store'
import { makeVibration } from '@/app/utils/vibration'
import { useIsMounted, useDoubleTapGuard } from '@/ui'

import { askEndpoint, isOnline, showFailure, type PanelCommand } from '../commands'
import { type ControlViewProps } from '../panelProps'
import { setAttributes, useOptimisticRecords, type ExpectedValues } from '../optimisticRecords'

const isAccepted = (status: number | 'offline') => status !== 'offline' && status >= 0

/** Waits for the next report of an endpoint. */
const waitForReport = (devId: string, epNum: number) =>
  waitForEvent(
    'svc_attrsChangeCallback',
    (report) =>
      report.attrsInfo.some(
        ({ endpoint }) => sevKey(report.devId, endpoint) === sevKey(devId, epNum),
      ) || undefined,
  )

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

  async function request(commands: PanelCommand[], sendFn = sendToDevice) {
    if (!isOnline(store.getState().devStore.sevmap[sevKey(devId, epNum)])) return 'offline'
    if (vibrates) void makeVibration()
    return askEndpoint(devId, epNum, commands, sendFn)
  }
  /**
   * Sends commands that change no reported state. Errors are shown as toasts, as the panel itself
   * wouldn't show that a command has failed. A timeout is only shown if the link was down: on a
   * working link, most commands without a reply have been carried out.
   */
  async function send(...commands: PanelCommand[]) {
    const wasConnected = isConnected()
    const linkLoss = waitForLinkLoss()
    const status = await request(commands)
    linkLoss.stop()
    if (isAccepted(status)) return true
    if (status !== NO_ANSWER || !wasConnected || (await linkLoss.result)) showFailure(status)
    return false
  }

  function set(expected: ExpectedValues, ...commands: PanelCommand[]) {
    return setAttributes([[{ devId, ep: epNum }, expected]], async () => {
      const report = waitForReport(devId, epNum)
      const status = await request(commands, setDeviceState)
      report.stop()
      // If only the reply is missing, the device's report shows that it has received the command.
      if (isAccepted(status) || (status === NO_ANSWER && (await report.result))) return true
      // A rejection is visible on the open panel, as the value rolls back. Show an error only on a
      // timeout or after the panel has closed.
      if (status === NO_ANSWER || !isOpen()) showFailure(status)
      return false
    })
  }

  function sendToggle(expected: ExpectedValues, ...commands: PanelCommand[]) {
    if (!isRepeatedTap(Object.keys(expected).join())) void set(expected, ...commands)
  }

  return { reported, record, isOnline: isOnline(record), send, set, sendToggle }
}

export type Panel = ReturnType<typeof usePanel>
