import { useEffect, useMemo, useState } from 'react'

import { type Pages } from '@/ui'

import { type HouseMessage } from '../list/messages'
import { PAGE_SIZE } from '../list/requests'

import { rowsOf, type MessageRow } from './rows'

/** Number of rows to load at first: more than any phone shows at once. */
const SCREENFUL = 12

/**
 * Automatic loading stops when no new row was found in at least this many further messages. Without
 * this limit, all messages of a small house would be loaded, as such a house may have too few rows
 * to fill the screen. If the user then loads more, loading continues until there is a new row or
 * the number of messages has doubled.
 */
const MIN_WITHOUT_ROW = 5 * PAGE_SIZE

/**
 * Groups the loaded messages into rows. If a page only contains messages for existing rows, the
 * list doesn't grow and therefore doesn't request the next page. So this hook loads more pages
 * until there is a new row.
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

  const mayHaveRow = !rowCount || itemCount - grown.items < Math.max(MIN_WITHOUT_ROW, grown.items)
  const goesOn = phase === 'ready' && rowCount < wantedCount && mayHaveRow
  // `items` is a dependency because a page may load so fast that the loading phase is never
  // rendered: then only the items change.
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
