import { type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { lan_str } from '@/i18n'
import { useTimer } from '@/ui'

import { isUnchanged, sendCommands, type PanelCommand } from '../../commands'
import { useReports, useTravel } from '../../panels/curtain/useTravel'

const LONGEST_TRAVEL = 25_000
/** A second tap within this time makes a double tap. */
const DOUBLE_TAP = 250

/**
 * One tap opens or closes a curtain, the next stops it, and a double tap always opens it. `text` tells
 * which way it moves; curtains that report their place then tell by themselves.
 */
export function useCurtainTap(
  record: SvcRecord,
  send: (command: PanelCommand) => Promise<boolean>,
) {
  const { way, go, rest } = useTravel(send, LONGEST_TRAVEL)
  const tellsPlace = record.svcId !== SvcType.svcCurtainController
  useReports(record, (now, before) => {
    if (way && tellsPlace && !isUnchanged(now, before)) rest()
  })

  const secondTap = useTimer()

  function tap() {
    const isOffline = record.state === '0'
    if (secondTap.isRunning()) {
      secondTap.stop()
      // An offline curtain may only seem so: it is asked all the same, and nothing is promised.
      if (isOffline) void sendCommands(record.devId, record.ep, [{ cmdId: '1' }])
      else void go('open')
      return
    }
    if (way) void go('stop')
    secondTap.start(() => {
      if (!way && !isOffline) void go(tellsPlace && record.attrId2 === '0' ? 'open' : 'close')
    }, DOUBLE_TAP)
  }

  return { tap, text: way && lan_str(way === 'open' ? 'home_open_ing' : 'home_close_ing') }
}
