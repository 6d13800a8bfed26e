import { useCallback, useEffect, useState } from 'react'

import { log } from '@/platform/log'

import { type PageLoader } from './pageLoaders'
import { addRecordings, type DayQuestion, type Recording } from './recording'

interface LoadedDay {
  key: string
  items: Recording[]
  phase: 'loading' | 'refreshing' | 'complete' | 'failed'
}

/**
 * Loads the recordings of one day part by part. Stale responses for another day, filter or camera
 * are ignored.
 */
export function useRecordings(
  loadersFor: (question: DayQuestion) => PageLoader[],
  asked: DayQuestion,
) {
  const key = JSON.stringify(asked)
  const [loaded, setLoaded] = useState<LoadedDay>()
  const [attempt, setAttempt] = useState(0)

  useEffect(() => {
    const question = JSON.parse(key) as DayQuestion
    let isWanted = true
    let items: Recording[] = []
    let hasFailed = false
    const publish = (phase: LoadedDay['phase']) =>
      isWanted &&
      setLoaded((last) => {
        // While refreshing, the old list stays until the new one is complete, or for good if that
        // fails.
        const isKept = last?.key === key && last.phase === 'refreshing' && phase !== 'complete'
        if (!isKept) return { key, items, phase }
        return phase === 'failed' ? { ...last, phase } : last
      })

    async function read() {
      for (const reading of loadersFor(question)) {
        const part = await reading()
        if (!isWanted) return
        if (part) items = addRecordings(items, part, question.day)
        else hasFailed = true
        publish('loading')
      }
    }
    read()
      .catch((error) => {
        log.warn(`recordings: ${error}`)
        hasFailed = true
      })
      .finally(() => publish(hasFailed ? 'failed' : 'complete'))
    return () => {
      isWanted = false
    }
  }, [key, attempt, loadersFor])

  const again = useCallback(() => {
    setLoaded((last) => (last?.items.length ? { ...last, phase: 'refreshing' } : undefined))
    setAttempt((last) => last + 1)
  }, [])

  const own = loaded?.key === key ? loaded : { items: [], phase: 'loading' as const }
  return { items: own.items, phase: own.phase, loadMore: again, refresh: again }
}
