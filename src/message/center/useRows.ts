import { useEffect, useMemo, useState } from 'react'

import { type Pages } from '@/ui'

import { type HouseMessage } from '../list/messages'

import { rowsOf, type MessageRow } from './rows'

/** More than any phone shows at once. */
const SCREENFUL = 12

/**
 * The pages of messages, as rows of what they are about. A page may bring no further row, and a list that
 * hasn't grown doesn't ask for more: it is read on until there is something new to see.
 */
export function useRows(pages: Pages<HouseMessage>, isShown = true): Pages<MessageRow> {
  const { items, phase, readOn } = pages
  const rows = useMemo(() => rowsOf(items), [items])
  const [enough, setEnough] = useState(SCREENFUL)
  if (!items.length && enough !== SCREENFUL) setEnough(SCREENFUL)

  const goesOn = phase === 'ready' && rows.length < enough
  // A page may be there before the wait for it was drawn: then only the messages tell that it came.
  useEffect(() => {
    if (goesOn && isShown) readOn()
  }, [goesOn, isShown, items, readOn])

  return {
    ...(pages as unknown as Pages<MessageRow>),
    items: rows,
    phase: goesOn ? 'reading' : phase,
    readOn() {
      setEnough(rows.length + 1)
      readOn()
    },
  }
}
