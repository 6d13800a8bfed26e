import { useCallback, useEffect, useRef, useState } from 'react'

import { endAfter } from '@/platform/endAfter'

import { useNetworkBack } from './lists/useNetworkBack'

/** What takes longer than this may never come; if it does, it is taken all the same. */
const LIMIT = 25_000

/**
 * The answer to this question, never to the one before it. `ask` gives none when it fails. Nothing is
 * asked while there is no question; `again` asks anew and keeps the answer that is there until then, and
 * so does a network that comes back after a failure.
 */
export function useAnswer<Question, Answer>(
  question: Question | undefined,
  ask: (question: Question) => Promise<Answer | undefined>,
) {
  const [given, setGiven] = useState<{ key?: string; answer?: Answer; hasFailed: boolean }>()
  const [attempt, setAttempt] = useState(0)
  const key = JSON.stringify(question)

  const latest = useRef({ question, ask })
  useEffect(() => {
    latest.current = { question, ask }
  })

  useEffect(() => {
    const { question, ask } = latest.current
    if (question === undefined) return
    let isWanted = true
    const take = (answer?: Answer) => {
      cancelLimit()
      if (!isWanted) return
      const hasFailed = answer === undefined
      setGiven((last) => ({
        key,
        answer: hasFailed && last?.key === key ? last?.answer : answer,
        hasFailed,
      }))
    }
    const cancelLimit = endAfter(LIMIT, take)
    ask(question).then(take, () => take())
    return () => {
      cancelLimit()
      isWanted = false
    }
  }, [key, attempt])

  const again = useCallback(() => {
    setGiven((last) => last && { ...last, hasFailed: false })
    setAttempt((last) => last + 1)
  }, [])

  /** What has been learnt by another way, or that it isn't known any more, unless another question stands by now. */
  const put = useCallback(
    (answer?: Answer) => setGiven((last) => (last?.key === key ? { ...last, answer } : last)),
    [key],
  )

  const own = given?.key === key ? given : undefined
  useNetworkBack(!!own?.hasFailed, again)
  return {
    answer: own?.answer,
    hasFailed: !!own?.hasFailed,
    again,
    put,
  }
}
