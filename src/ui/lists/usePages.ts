import { useCallback, useEffect, useRef, useState } from 'react'

import { loadNextEntries, mergeFirstPage, type LoadPage, type PagesOptions } from './pages'
import { useRetryWhenOnline } from './useRetryWhenOnline'

/** "complete": the last page is loaded. */
type Phase = 'loading' | 'refreshing' | 'ready' | 'complete' | 'failed'

interface Options<Item> extends Omit<PagesOptions<Item>, 'size'> {
  size?: number
  /** Search text or filter that `load` uses. When it changes, the list restarts with the first page. */
  query?: string
}

/**
 * Loads a list from the cloud page by page, for infinite scrolling. Pass the result to a `ListPage`
 * or a `PagedList`.
 */
export function usePages<Item>(
  load: LoadPage<Item>,
  { idOf, size = 20, query = '' }: Options<Item>,
) {
  const [items, setItems] = useState<Item[]>([])
  const [phase, setPhase] = useState<Phase>('loading')
  const [shownQuery, setShownQuery] = useState(query)
  if (shownQuery !== query) {
    setShownQuery(query)
    setItems([])
    setPhase('loading')
  }

  // The user removed all loaded entries: an empty list can't be scrolled to its end, so load the
  // next page at once.
  const [timesEmptied, setTimesEmptied] = useState(0)
  if (phase === 'ready' && !items.length) {
    setTimesEmptied(timesEmptied + 1)
    setPhase('loading')
  }

  const latest = useRef({ items, phase, load, idOf })
  useEffect(() => {
    latest.current = { items, phase, load, idOf }
  })
  /** Number of the latest request; replies to older ones are stale and dropped. */
  const latestRequest = useRef(0)

  const loadItems = useCallback(
    async (isRefresh: boolean) => {
      const own = ++latestRequest.current
      const { phase: phaseBefore } = latest.current
      let before, found
      do {
        before = latest.current
        const { load, idOf } = before
        found = await loadNextEntries(isRefresh ? [] : before.items, load, { idOf, size })
        if (own !== latestRequest.current) return
        // Stale response: the user changed the list during the request, so load again.
      } while (latest.current.items !== before.items)

      if (found) setItems(found.items)
      if (found) setPhase(found.isWhole ? 'complete' : 'ready')
      else setPhase(isRefresh && before.items.length ? phaseBefore : 'failed')
    },
    [size],
  )
  useEffect(() => void loadItems(false), [query, timesEmptied, loadItems])

  const latestRefresh = useRef(0)
  /**
   * True if a background refresh was requested while the first page was loading. That page may lack
   * the newest entries, so the refresh runs once it is loaded.
   */
  const needsRefresh = useRef(false)
  const refreshInBackground = useCallback(async () => {
    const [own, ownRefresh] = [latestRequest.current, ++latestRefresh.current]
    let before, page
    do {
      before = latest.current
      needsRefresh.current = !before.items.length && before.phase === 'loading'
      if (needsRefresh.current) return
      page = await before.load(1)
      if (!page || own !== latestRequest.current || ownRefresh !== latestRefresh.current) return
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
    void loadItems(false)
  }, [loadItems])
  useRetryWhenOnline(phase === 'failed', loadMore)

  return {
    items,
    phase,
    /** Loads the next page, or retries the one that failed. */
    loadMore,
    /** Reloads the list from its first page; the old entries stay until that page is loaded. */
    refresh: useCallback(() => {
      setPhase('refreshing')
      void loadItems(true)
    }, [loadItems]),
    /** Reloads the first page without a spinner, and merges it into the list. */
    refreshInBackground: useCallback(() => void refreshInBackground(), [refreshInBackground]),
    /** Changes the entries locally, after the user removed one or marked it as read. */
    change: setItems,
  }
}

export type Pages<Item> = ReturnType<typeof usePages<Item>>
