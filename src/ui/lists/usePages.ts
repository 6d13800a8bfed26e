import { useCallback, useEffect, useRef, useState } from 'react'

import { loadNextEntries, mergeFirstPage, type LoadPage, type PagesOptions } from './pages'
import { useRetryWhenOnline } from './useNetworkBack'

/** "whole": there is no further page. */
type Phase = 'loading' | 'refreshing' | 'ready' | 'complete' | 'failed'

interface Options<Item> extends Omit<PagesOptions<Item>, 'size'> {
  size?: number
  /** What `load` asks by, such as a search text or a filter; another one begins the list anew. */
  query?: string
}

/** A list that the cloud hands out in pages, for a `ListPage` or a `PagedList`. */
export function usePages<Item>(
  load: LoadPage<Item>,
  { idOf, size = 20, query = '' }: Options<Item>,
) {
  const [items, setItems] = useState<Item[]>([])
  const [phase, setPhase] = useState<Phase>('loading')
  const [shownQuery, setAsking] = useState(query)
  if (shownQuery !== query) {
    setAsking(query)
    setItems([])
    setPhase('loading')
  }

  // A list whose last entry was taken away has no end to be scrolled to.
  const [timesEmptied, setTimesEmptied] = useState(0)
  if (phase === 'ready' && !items.length) {
    setTimesEmptied(timesEmptied + 1)
    setPhase('loading')
  }

  const latest = useRef({ items, phase, load, idOf })
  useEffect(() => {
    latest.current = { items, phase, load, idOf }
  })
  /** Only who asked last is heard. */
  const latestRequest = useRef(0)

  const read = useCallback(
    async (isRefresh: boolean) => {
      const own = ++latestRequest.current
      const { phase: phaseBefore } = latest.current
      let before, found
      do {
        before = latest.current
        const { load, idOf } = before
        found = await loadNextEntries(isRefresh ? [] : before.items, load, { idOf, size })
        if (own !== latestRequest.current) return
        // An answer doesn't know of what the user did meanwhile.
      } while (latest.current.items !== before.items)

      if (found) setItems(found.items)
      if (found) setPhase(found.isWhole ? 'complete' : 'ready')
      else setPhase(isRefresh && before.items.length ? phaseBefore : 'failed')
    },
    [size],
  )
  useEffect(() => void read(false), [query, timesEmptied, read])

  const latestRefresh = useRef(0)
  /** The first page may have been on its way before the news. */
  const needsRefresh = useRef(false)
  const refreshInBackground = useCallback(async () => {
    const [own, ownLook] = [latestRequest.current, ++latestRefresh.current]
    let before, page
    do {
      before = latest.current
      needsRefresh.current = !before.items.length && before.phase === 'loading'
      if (needsRefresh.current) return
      page = await before.load(1)
      if (!page || own !== latestRequest.current || ownLook !== latestRefresh.current) return
    } while (latest.current.items !== before.items)

    const { items, isWhole } = mergeFirstPage(page, before.items, { idOf: before.idOf, size })
    setItems(items)
    if (isWhole !== undefined) setPhase(isWhole ? 'complete' : 'ready')
  }, [size])

  useEffect(() => {
    if (phase !== 'loading' && needsRefresh.current) void refreshInBackground()
  }, [phase, refreshInBackground])

  const loadMore = useCallback(() => {
    setPhase('loading')
    void read(false)
  }, [read])
  useRetryWhenOnline(phase === 'failed', loadMore)

  return {
    items,
    phase,
    /** Reads the next page, or the one that failed. */
    loadMore,
    /** Reads from the beginning; until then the old entries stay. */
    refresh: useCallback(() => {
      setPhase('refreshing')
      void read(true)
    }, [read]),
    /** Looks quietly for news, and leaves the user where he is in the list. */
    refreshInBackground: useCallback(() => void refreshInBackground(), [refreshInBackground]),
    /** For what the user does to the entries: removes one, marks one as read. */
    change: setItems,
  }
}

export type Pages<Item> = ReturnType<typeof usePages<Item>>
