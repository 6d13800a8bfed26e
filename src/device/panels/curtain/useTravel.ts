import { useEffect, useState } from 'react'

import { type SvcRecord } from '@/app/store'

import { type PanelCommand } from '../../commands'

export type Direction = 'open' | 'close'

const commands: Record<Direction | 'stop', PanelCommand> = {
  open: { cmdId: '1' },
  close: { cmdId: '2' },
  stop: { cmdId: '3' },
}

/**
 * Sends "open", "close" and "stop" commands to a curtain. `direction` is the direction in which the
 * curtain is moving. It becomes undefined after "stop", when `isOver` returns true for a report, or
 * after the timeout.
 */
export function useTravel(
  record: SvcRecord | undefined,
  send: (action: PanelCommand) => Promise<boolean>,
  timeoutFor: (direction: Direction) => number,
  isOver: (direction: Direction, now: SvcRecord, before: SvcRecord) => boolean,
) {
  const [travel, setTravel] = useState<{ direction: Direction }>()
  const [lastRecord, setLastRecord] = useState(record)
  if (lastRecord !== record) {
    setLastRecord(record)
    if (travel && record && lastRecord && isOver(travel.direction, record, lastRecord))
      setTravel(undefined)
  }

  const limit = travel && timeoutFor(travel.direction)
  useEffect(() => {
    if (!travel) return
    const timer = setTimeout(() => setTravel(undefined), limit)
    return () => clearTimeout(timer)
  }, [travel, limit])

  async function go(action: Direction | 'stop') {
    const next = action === 'stop' ? undefined : { direction: action }
    setTravel(next)
    const isAccepted = await send(commands[action])
    if (!isAccepted) setTravel((latest) => (latest === next ? travel : latest))
  }

  return { direction: travel?.direction, go, clear: () => setTravel(undefined) }
}
