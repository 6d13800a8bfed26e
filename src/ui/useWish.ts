import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react'

import { wishBook } from './wishBook'

/**
 * Values that the user sets, and what the home says of them. What was wished for last is shown until it
 * is answered, refused or overtaken, or has got no answer; then the report counts again. `onLost` hears
 * of a wish that was refused or came to nothing.
 */
export function useWishes<Values extends object>(reported: Values, onLost = () => {}) {
  const [book] = useState(() => wishBook(reported, (values, name) => values[name as keyof Values]))
  const wishes = useSyncExternalStore(book.subscribe, book.current)
  useLayoutEffect(() => book.hear(reported))
  useEffect(() => book.tell(onLost))

  const shown: Values = wishes.length
    ? { ...reported, ...Object.fromEntries(wishes.map(({ name, value }) => [name, value])) }
    : reported
  const wish: (
    values: Partial<Values>,
    ...how: [send: () => Promise<boolean>, limit?: number]
  ) => Promise<boolean> = book.wish
  return { shown, wish, isWaiting: wishes.some(({ isAnswered }) => !isAnswered) }
}

/** The same for a single value: what to show, how to set it, and whether an answer is awaited. */
export function useWish<T>(reported: T, send: (value: T) => Promise<boolean>, onLost?: () => void) {
  const { shown, wish, isWaiting } = useWishes({ value: reported }, onLost)
  const set = (value: T) => void wish({ value }, () => send(value))
  return [shown.value, set, isWaiting] as const
}
