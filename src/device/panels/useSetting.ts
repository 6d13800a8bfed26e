import { useEffect, useState } from 'react'

const ANSWER_LIMIT = 15_000

/**
 * A value that the user sets. What was set stands until the device reports; once it refuses, or has
 * kept silent, the record counts again.
 */
export function useSetting<T extends string | number>(
  reported: T,
  send: (value: T) => Promise<boolean>,
): [shown: T, set: (value: T) => void] {
  const [chosen, setChosen] = useState<{ value: T; instead: T }>()
  // Any news of the value is the answer.
  if (chosen && chosen.instead !== reported) setChosen(undefined)

  useEffect(() => {
    if (!chosen) return
    const timer = setTimeout(() => setChosen(undefined), ANSWER_LIMIT)
    return () => clearTimeout(timer)
  }, [chosen])

  function set(value: T) {
    const choice = { value, instead: reported }
    setChosen(choice)
    void send(value).then((accepted) => {
      if (!accepted) setChosen((latest) => (latest === choice ? undefined : latest))
    })
  }

  return [chosen?.instead === reported ? chosen.value : reported, set]
}
