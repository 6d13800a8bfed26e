import { useEffect, useMemo, useState } from 'react'

import { type Pages } from '@/ui'

import { type HouseMessage } from '../list/messages'

import { newestDiscovery, rowsOf, type MessageRow } from './rows'

const PAGE = 20
/** After so many messages of devices that are listed already, the list asks whether to go on. */
const PATIENCE = 3 * PAGE

/** The pages of messages, as rows of what they are about. */
export function useRows(pages: Pages<HouseMessage>): Pages<MessageRow> {
  const { items, phase, readOn } = pages
  const rows = useMemo(() => rowsOf(items), [items])
  const [granted, setGranted] = useState(0)

  const known = items.length - newestDiscovery(items)
  const isPaused = phase === 'ready' && known > PATIENCE && items.length >= granted
  // A list that hasn't grown doesn't ask for more by itself.
  const goesOn = phase === 'ready' && known > PAGE && !isPaused
  useEffect(() => {
    if (goesOn) readOn()
  }, [goesOn, items, readOn])

  return {
    ...(pages as unknown as Pages<MessageRow>),
    items: rows,
    phase: isPaused ? 'paused' : phase,
    readOn() {
      setGranted(items.length + PATIENCE)
      readOn()
    },
  }
}
