import { useEffect, useMemo, useRef } from 'react'

import { type Pages } from '@/ui'

import { type HouseMessage } from '../list/messages'

import { rowsOf, type MessageRow } from './rows'

/** So many pages are read on by themselves when they bring no further row; then a scroll asks for more. */
const PATIENCE = 5

/** The pages of messages, as rows of what they are about. */
export function useRows(pages: Pages<HouseMessage>) {
  const { items, phase, readOn } = pages
  const rows = useMemo(() => rowsOf(items), [items])

  const before = useRef({ items: 0, rows: 0, idle: 0 })
  useEffect(() => {
    if (phase !== 'ready') return
    const last = before.current
    const hasRead = items.length > last.items
    const idle = hasRead && last.items && rows.length <= last.rows ? last.idle + 1 : 0
    before.current = { items: items.length, rows: rows.length, idle }
    if (idle && idle <= PATIENCE) readOn()
  }, [items, phase, readOn, rows])

  return useMemo(() => ({ ...pages, items: rows }), [pages, rows]) as unknown as Pages<MessageRow>
}
