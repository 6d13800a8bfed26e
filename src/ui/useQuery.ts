import { useCallback, useEffect, useRef, useState } from 'react'

import { endAfter } from '@/platform/endAfter'

import { useRetryWhenOnline } from './lists/useNetworkBack'

/** Timeout (ms) after which the query counts as failed; a later response is still used. */
const QUERY_TIMEOUT = 25_000

/**
 * Loads data for a query, and drops stale responses to earlier queries. A loader that resolves with
 * undefined has failed; for an undefined query nothing is loaded. `refetch` loads again and keeps
 * the old data until then; after a failure this also happens once the phone is online again.
 */
export function useQuery<Question, Answer>(
  query: Question | undefined,
  load: (query: Question) => Promise<Answer | undefined>,
) {
  const [result, setGiven] = useState<{ key?: string; answer?: Answer; hasFailed: boolean }>()
  const [attempt, setAttempt] = useState(0)
  const key = JSON.stringify(query)

  const latest = useRef({ question: query, ask: load })
  useEffect(() => {
    latest.current = { question: query, ask: load }
  })

  useEffect(() => {
    const { question: query, ask: load } = latest.current
    if (query === undefined) return
    let isCurrent = true
    const take = (answer?: Answer) => {
      cancelLimit()
      if (!isCurrent) return
      const hasFailed = answer === undefined
      setGiven((last) => ({
        key,
        answer: hasFailed && last?.key === key ? last?.answer : answer,
        hasFailed,
      }))
    }
    const cancelLimit = endAfter(QUERY_TIMEOUT, take)
    load(query).then(take, () => take())
    return () => {
      cancelLimit()
      isCurrent = false
    }
  }, [key, attempt])

  const refetch = useCallback(() => {
    setGiven((last) => last && { ...last, hasFailed: false })
    setAttempt((last) => last + 1)
  }, [])

  /**
   * Replaces the data with what is known from elsewhere, or removes it; ignored if the query has
   * changed since.
   */
  const setData = useCallback(
    (answer?: Answer) => setGiven((last) => (last?.key === key ? { ...last, answer } : last)),
    [key],
  )

  const own = result?.key === key ? result : undefined
  useRetryWhenOnline(!!own?.hasFailed, refetch)
  return {
    data: own?.answer,
    hasFailed: !!own?.hasFailed,
    refetch,
    setData,
  }
}
