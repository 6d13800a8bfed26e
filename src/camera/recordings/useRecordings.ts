import { useCallback, useEffect, useState } from 'react'

import { log } from '@/platform/log'

import { type Reading } from './readings'
import { joined, type DayQuestion, type Recording } from './recording'

interface Given {
  key: string
  items: Recording[]
  phase: 'reading' | 'refreshing' | 'whole' | 'failed'
}

/** The recordings of one day, part by part; nothing that another day, filter or camera was asked for. */
export function useRecordings(
  readingsOf: (question: DayQuestion) => Reading[],
  asked: DayQuestion,
) {
  const key = JSON.stringify(asked)
  const [given, setGiven] = useState<Given>()
  const [attempt, setAttempt] = useState(0)

  useEffect(() => {
    const question = JSON.parse(key) as DayQuestion
    let isWanted = true
    let items: Recording[] = []
    let hasFailed = false
    const tell = (phase: Given['phase']) =>
      isWanted &&
      setGiven((last) => {
        // What is there stays until it has been read anew, and for good where that fails.
        const isKept = last?.key === key && last.phase === 'refreshing' && phase !== 'whole'
        if (!isKept) return { key, items, phase }
        return phase === 'failed' ? { ...last, phase } : last
      })

    async function read() {
      for (const reading of readingsOf(question)) {
        const part = await reading()
        if (!isWanted) return
        if (part) items = joined(items, part, question.day)
        else hasFailed = true
        tell('reading')
      }
    }
    read()
      .catch((error) => {
        log.warn(`recordings: ${error}`)
        hasFailed = true
      })
      .finally(() => tell(hasFailed ? 'failed' : 'whole'))
    return () => {
      isWanted = false
    }
  }, [key, attempt, readingsOf])

  const again = useCallback(() => {
    setGiven((last) => (last?.items.length ? { ...last, phase: 'refreshing' } : undefined))
    setAttempt((last) => last + 1)
  }, [])

  const own = given?.key === key ? given : { items: [], phase: 'reading' as const }
  return { items: own.items, phase: own.phase, readOn: again, refresh: again }
}
