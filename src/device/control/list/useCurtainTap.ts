import { useCallback, useEffect, useRef, useState } from 'react'

import { type SvcRecord } from '@/app/store'
import { SvcType } from '@/device/svcType'
import { lan_str } from '@/i18n'

import { sendCommands, type PanelCommand } from '../useDeviceCommand'

const TRAVEL_LIMIT = 25_000
/** A second tap within this time makes a double tap. */
const DOUBLE_TAP = 250

const open: PanelCommand = { cmdId: '1' }
const close: PanelCommand = { cmdId: '2' }
const stop: PanelCommand = { cmdId: '3' }

/**
 * One tap opens or closes a curtain, the next stops it, and a double tap always opens it. `text` tells
 * which way it moves, as far as one can know: until it reports, or for 25 seconds.
 */
export function useCurtainTap(record: SvcRecord, send: (command: PanelCommand) => void) {
  const [moving, setMoving] = useState<{ command: PanelCommand; record: SvcRecord }>()
  const travel = useRef<ReturnType<typeof setTimeout>>(undefined)
  const secondTap = useRef<ReturnType<typeof setTimeout>>(undefined)

  const tellsPlace = record.svcId !== SvcType.svcCurtainController
  const isMoving = !!moving && (!tellsPlace || moving.record === record)

  const stopTimers = () => {
    clearTimeout(travel.current)
    clearTimeout(secondTap.current)
  }
  useEffect(() => stopTimers, [])

  const go = useCallback(
    (command: PanelCommand) => {
      clearTimeout(travel.current)
      send(command)
      if (command === stop) return setMoving(undefined)
      setMoving({ command, record })
      travel.current = setTimeout(() => setMoving(undefined), TRAVEL_LIMIT)
    },
    [record, send],
  )

  function tap() {
    if (secondTap.current !== undefined) {
      clearTimeout(secondTap.current)
      secondTap.current = undefined
      // An offline curtain may only seem so: it is asked all the same, and nothing is promised.
      if (record.state === '0') void sendCommands(record.devId, record.ep, [open])
      else go(open)
      return
    }
    const next = tellsPlace && record.attrId2 === '0' ? open : close
    if (isMoving) go(stop)
    secondTap.current = setTimeout(() => {
      secondTap.current = undefined
      if (!isMoving && record.state !== '0') go(next)
    }, DOUBLE_TAP)
  }

  const text = isMoving && lan_str(moving.command === open ? 'home_open_ing' : 'home_close_ing')
  return { tap, text: text || undefined }
}
