import { useEffect, useMemo, useState } from 'react'

import { type Pages } from '@/ui'

import { type HouseMessage } from '../list/messages'
import { PAGE_SIZE } from '../list/requests'

import { rowsOf, type MessageRow } from './rows'

/** More than any phone shows at once. */
const SCREENFUL = 12

/**
 * After this many messages without a new row only the user loads on: a small home never fills the screen. He
 * gets as many as there are by then, so that a few presses reach the end.
 */
const MIN_WITHOUT_ROW = 5 * PAGE_SIZE

/**
 * The pages of messages, as rows of what they are about. A page may bring no further row, and a list that
 * hasn't grown doesn't ask for more: it is read on until there is something new to see.
 */
export function useRows(pages: Pages<HouseMessage>, isShown = true): Pages<MessageRow> {
  const { items, phase, loadMore } = pages
  const rows = useMemo(() => rowsOf(items), [items])
  const [wantedCount, setWantedCount] = useState(SCREENFUL)
  if (!items.length && wantedCount !== SCREENFUL) setWantedCount(SCREENFUL)

  const [grown, setGrown] = useState({ rows: 0, items: 0 })
  const [rowCount, itemCount] = [rows.length, items.length]
  if (rowCount !== grown.rows || itemCount < grown.items)
    setGrown({ rows: rowCount, items: itemCount })

  const mayHaveRow = itemCount - grown.items < Math.max(MIN_WITHOUT_ROW, grown.items)
  const goesOn = phase === 'ready' && rowCount < wantedCount && mayHaveRow
  // A page may be there before the wait for it was drawn: then only the messages tell that it came.
  useEffect(() => {
    if (goesOn && isShown) loadMore()
  }, [goesOn, isShown, items, loadMore])

  return {
    ...(pages as unknown as Pages<MessageRow>),
    items: rows,
    phase: goesOn ? 'loading' : phase,
    loadMore() {
      setWantedCount(rowCount + 1)
      setGrown({ rows: rowCount, items: itemCount })
      loadMore()
    },
  }
}
