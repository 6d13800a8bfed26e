import { useEffect, useState } from 'react'

import { type SvcRecord } from '@/app/store'

import { type PanelCommand } from '../../commands'

export type Direction = 'open' | 'close'

const orders: Record<Direction | 'stop', PanelCommand> = {
  open: { cmdId: '1' },
  close: { cmdId: '2' },
  stop: { cmdId: '3' },
}

/**
 * Tracks the direction in which a curtain is moving, as curtains don't report it. It ends with a
 * report that the curtain has arrived, after a timeout, or when the user sets a position. If a
 * command is rejected, the previous direction is restored.
 */
export function useTravel(
  record: SvcRecord | undefined,
  send: (order: PanelCommand) => Promise<boolean>,
  timeoutFor: (way: Direction) => number,
  isOver: (way: Direction, now: SvcRecord, before: SvcRecord) => boolean,
) {
  const [travel, setTravel] = useState<{ way: Direction }>()
  const [known, setKnown] = useState(record)
  if (known !== record) {
    setKnown(record)
    if (travel && record && known && isOver(travel.way, record, known)) setTravel(undefined)
  }

  const limit = travel && timeoutFor(travel.way)
  useEffect(() => {
    if (!travel) return
    const timer = setTimeout(() => setTravel(undefined), limit)
    return () => clearTimeout(timer)
  }, [travel, limit])

  async function go(order: Direction | 'stop') {
    const next = order === 'stop' ? undefined : { way: order }
    setTravel(next)
    const isAccepted = await send(orders[order])
    if (!isAccepted) setTravel((latest) => (latest === next ? travel : latest))
  }

  return { way: travel?.way, go, rest: () => setTravel(undefined) }
}
