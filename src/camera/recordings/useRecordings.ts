import { useCallback, useEffect, useState } from 'react'

import { log } from '@/platform/log'

import { type PageLoader } from './pageLoaders'
import { addRecordings, type DayQuery, type Recording } from './recording'

interface LoadedDay {
  key: string
  items: Recording[]
  phase: 'loading' | 'refreshing' | 'complete' | 'failed'
}

/**
 * Loads the recordings of one day part by part. Stale responses for another day, filter or camera
 * are ignored.
 */
export function useRecordings(loadersFor: (query: DayQuery) => PageLoader[], query: DayQuery) {
  const key = JSON.stringify(query)
  const [loaded, setLoaded] = useState<LoadedDay>()
  const [attempt, setAttempt] = useState(0)

  useEffect(() => {
    const currentQuery = JSON.parse(key) as DayQuery
    let isWanted = true
    let items: Recording[] = []
    const publish = (phase: LoadedDay['phase']) =>
      isWanted &&
      setLoaded((last) => {
        // During a refresh, the old list stays visible until the new list is complete. If the
        // refresh fails, the old list stays.
        const keepsOldList =
          last?.key === key && last.phase === 'refreshing' && phase !== 'complete'
        if (!keepsOldList) return { key, items, phase }
        return phase === 'failed' ? { ...last, phase } : last
      })

    async function load() {
      for (const loadPage of loadersFor(currentQuery)) {
        const part = await loadPage()
        if (!isWanted) return
        items = addRecordings(items, part, currentQuery.day)
        publish('loading')
      }
    }
    load().then(
      () => publish('complete'),
      (error) => {
        log.warn(`recordings: ${error}`)
        publish('failed')
      },
    )
    return () => {
      isWanted = false
    }
  }, [key, attempt, loadersFor])

  const reload = useCallback(() => {
    setLoaded((last) => (last?.items.length ? { ...last, phase: 'refreshing' } : undefined))
    setAttempt((last) => last + 1)
  }, [])

  const shown = loaded?.key === key ? loaded : { items: [], phase: 'loading' as const }
  return { items: shown.items, phase: shown.phase, loadMore: reload, refresh: reload }
}
