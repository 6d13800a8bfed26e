import { useCallback, useEffect, useRef, useState } from 'react'

import { endAfter } from '@/platform/endAfter'

import { useRetryWhenOnline } from './lists/useNetworkBack'

/** What takes longer than this may never come; if it does, it is taken all the same. */
const QUERY_TIMEOUT = 25_000

/**
 * The answer to this question, never to the one before it. `ask` gives none when it fails. Nothing is
 * asked while there is no question; `again` asks anew and keeps the answer that is there until then, and
 * so does a network that comes back after a failure.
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

  /** What has been learnt by another way, or that it isn't known any more, unless another question stands by now. */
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
