import { useLayoutEffect, useRef } from 'react'
import { AppState } from 'react-native'

import { setDeviceState } from '@/app/gateway/requests'
import { type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { makeVibration } from '@/app/utils/vibration'
import { lan_str } from '@/i18n'
import { useTimer } from '@/ui'

import { sendCommands, showRequestFailed, type PanelCommand } from '../../commands'
import { useTravel } from '../../panels/curtain/useTravel'

const TRAVEL_TIMEOUT = 25_000
/** Maximum time (ms) between the two taps of a double tap. */
const DOUBLE_TAP = 250

/**
 * Handles taps on a curtain: a tap opens or closes the curtain, the next tap stops it, and a double
 * tap always opens it. The returned `text` is "Opening" or "Closing" until the curtain reports a
 * new position, or until a timeout.
 */
export function useCurtainTap(record: SvcRecord) {
  const { devId, ep } = record
  async function send(order: PanelCommand) {
    void makeVibration()
    const isAccepted = await sendCommands(devId, ep, [order], setDeviceState)
    if (!isAccepted) showRequestFailed()
    return isAccepted
  }
  const reportsPosition = record.svcId !== SvcType.svcCurtainController
  // The curtain has arrived once its position has changed. Other reports don't count, as the motor
  // also reports the command that it has just accepted.
  const { direction, go } = useTravel(
    record,
    send,
    () => TRAVEL_TIMEOUT,
    (_, now, before) => reportsPosition && now.attrId2 !== before.attrId2,
  )

  const secondTap = useTimer()
  const single = useRef(() => {})
  // A tap is only handled after a delay, as it may be the first of a double tap. When the row is
  // unmounted or the app leaves the foreground, handle the pending tap at once: its timer would be
  // cancelled, or fire only when the app resumes.
  useLayoutEffect(() => {
    const flush = () => {
      const isPending = secondTap.isRunning()
      secondTap.stop()
      if (isPending) single.current()
    }
    const changes = AppState.addEventListener('change', flush)
    return () => {
      changes.remove()
      flush()
    }
  }, [secondTap])

  function tap() {
    const isOffline = record.state === '0'
    if (secondTap.isRunning()) {
      secondTap.stop()
      // The offline state may be stale: send the command anyway, but show no movement.
      if (isOffline) void sendCommands(devId, ep, [{ cmdId: '1' }])
      else void go('open')
      return
    }
    if (direction) void go('stop')
    single.current = () => {
      if (!direction && !isOffline)
        void go(reportsPosition && record.attrId2 === '0' ? 'open' : 'close')
    }
    secondTap.start(single.current, DOUBLE_TAP)
  }

  return {
    tap,
    text: direction && lan_str(direction === 'open' ? 'home_open_ing' : 'home_close_ing'),
  }
}
