import { useCallback, useEffect, useRef, useState } from 'react'

import { readOn, renewed, type LoadPage, type PagesOptions } from './pages'
import { useNetworkBack } from './useNetworkBack'

/** "whole": there is no further page. */
type Phase = 'reading' | 'refreshing' | 'ready' | 'whole' | 'failed'

interface Options<Item> extends Omit<PagesOptions<Item>, 'size'> {
  size?: number
  /** What `load` asks by, such as a search text or a filter; another one begins the list anew. */
  question?: string
}

/** A list that the cloud hands out in pages, for a `ListPage` or a `PagedList`. */
export function usePages<Item>(
  load: LoadPage<Item>,
  { idOf, size = 20, question = '' }: Options<Item>,
) {
  const [items, setItems] = useState<Item[]>([])
  const [phase, setPhase] = useState<Phase>('reading')
  const [asking, setAsking] = useState(question)
  if (asking !== question) {
    setAsking(question)
    setItems([])
    setPhase('reading')
  }

  // A list whose last entry was taken away has no end to be scrolled to.
  const [timesEmptied, setTimesEmptied] = useState(0)
  if (phase === 'ready' && !items.length) {
    setTimesEmptied(timesEmptied + 1)
    setPhase('reading')
  }

  const latest = useRef({ items, phase, load, idOf })
  useEffect(() => {
    latest.current = { items, phase, load, idOf }
  })
  /** Only who asked last is heard. */
  const asked = useRef(0)

  const read = useCallback(
    async (isRefresh: boolean) => {
      const own = ++asked.current
      const { phase: phaseBefore } = latest.current
      let before, found
      do {
        before = latest.current
        const { load, idOf } = before
        found = await readOn(isRefresh ? [] : before.items, load, { idOf, size })
        if (own !== asked.current) return
        // An answer doesn't know of what the user did meanwhile.
      } while (latest.current.items !== before.items)

      if (found) setItems(found.items)
      if (found) setPhase(found.isWhole ? 'whole' : 'ready')
      else setPhase(isRefresh && before.items.length ? phaseBefore : 'failed')
    },
    [size],
  )
  useEffect(() => void read(false), [question, timesEmptied, read])

  const looks = useRef(0)
  /** The first page may have been on its way before the news. */
  const isBehind = useRef(false)
  const renew = useCallback(async () => {
    const [own, ownLook] = [asked.current, ++looks.current]
    let before, page
    do {
      before = latest.current
      isBehind.current = !before.items.length && before.phase === 'reading'
      if (isBehind.current) return
      page = await before.load(1)
      if (!page || own !== asked.current || ownLook !== looks.current) return
    } while (latest.current.items !== before.items)

    const { items, isWhole } = renewed(page, before.items, { idOf: before.idOf, size })
    setItems(items)
    if (isWhole !== undefined) setPhase(isWhole ? 'whole' : 'ready')
  }, [size])

  useEffect(() => {
    if (phase !== 'reading' && isBehind.current) void renew()
  }, [phase, renew])

  const goOn = useCallback(() => {
    setPhase('reading')
    void read(false)
  }, [read])
  useNetworkBack(phase === 'failed', goOn)

  return {
    items,
    phase,
    /** Reads the next page, or the one that failed. */
    readOn: goOn,
    /** Reads from the beginning; until then the old entries stay. */
    refresh: useCallback(() => {
      setPhase('refreshing')
      void read(true)
    }, [read]),
    /** Looks quietly for news, and leaves the user where he is in the list. */
    renew: useCallback(() => void renew(), [renew]),
    /** For what the user does to the entries: removes one, marks one as read. */
    change: setItems,
  }
}

export type Pages<Item> = ReturnType<typeof usePages<Item>>
