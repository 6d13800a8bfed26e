import { useCallback, useEffect, useRef, useState } from 'react'

import { endAfter } from '@/platform/endAfter'

import { useRetryWhenOnline } from './lists/useRetryWhenOnline'

/** Timeout (ms) after which the query counts as failed; a later response is still used. */
const QUERY_TIMEOUT = 25_000

/**
 * Loads data for a query, and drops stale responses to earlier queries. `load` resolves with
 * `undefined` if it fails; if the query is `undefined`, nothing is loaded. `refetch` loads again,
 * and keeps the old data until the response arrives. A failed query is also retried once the phone
 * is online again.
 */
export function useQuery<Query, Data>(
  query: Query | undefined,
  load: (query: Query) => Promise<Data | undefined>,
) {
  const [result, setResult] = useState<{ key?: string; data?: Data; hasFailed: boolean }>()
  const [attempt, setAttempt] = useState(0)
  const key = JSON.stringify(query)

  const latest = useRef({ query, load })
  useEffect(() => {
    latest.current = { query, load }
  })

  useEffect(() => {
    const { query, load } = latest.current
    if (query === undefined) return
    let isCurrent = true
    const finish = (data?: Data) => {
      cancelTimeout()
      if (!isCurrent) return
      const hasFailed = data === undefined
      setResult((last) => ({
        key,
        data: hasFailed && last?.key === key ? last?.data : data,
        hasFailed,
      }))
    }
    const cancelTimeout = endAfter(QUERY_TIMEOUT, finish)
    load(query).then(finish, () => finish())
    return () => {
      cancelTimeout()
      isCurrent = false
    }
  }, [key, attempt])

  const refetch = useCallback(() => {
    setResult((last) => last && { ...last, hasFailed: false })
    setAttempt((last) => last + 1)
  }, [])

  /**
   * Replaces the data without a request, for instance after the user has changed something; without
   * an argument, removes the data. Does nothing if the query has changed in the meantime.
   */
  const setData = useCallback(
    (data?: Data) => setResult((last) => (last?.key === key ? { ...last, data } : last)),
    [key],
  )

  const own = result?.key === key ? result : undefined
  useRetryWhenOnline(!!own?.hasFailed, refetch)
  return {
    data: own?.data,
    hasFailed: !!own?.hasFailed,
    refetch,
    setData,
  }
}
