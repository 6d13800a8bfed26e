import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react'

import { createOptimisticValues } from './optimisticValues'

/**
 * Values that the user sets, and what the home says of them. What was wished for last is shown until it
 * is answered, refused or overtaken, or has got no answer; then the report counts again. `onLost` hears
 * of a wish that was refused or came to nothing.
 */
export function useOptimisticValues<Values extends object>(reported: Values, onLost = () => {}) {
  const [store] = useState(() =>
    createOptimisticValues(reported, (values, name) => values[name as keyof Values]),
  )
  const wishes = useSyncExternalStore(store.subscribe, store.current)
  useLayoutEffect(() => store.onReport(reported))
  useEffect(() => store.onReject(onLost))

  const shown: Values = wishes.length
    ? { ...reported, ...Object.fromEntries(wishes.map(({ name, value }) => [name, value])) }
    : reported
  const wish: (
    values: Partial<Values>,
    ...how: [send: () => Promise<boolean>, limit?: number]
  ) => Promise<boolean> = store.set
  return { shown, setValues: wish, isWaiting: wishes.some(({ isConfirmed }) => !isConfirmed) }
}

/** The same for a single value: what to show, how to set it, and whether an answer is awaited. */
export function useOptimisticValue<T>(
  reported: T,
  send: (value: T) => Promise<boolean>,
  onLost?: () => void,
) {
  const { shown, setValues, isWaiting } = useOptimisticValues({ value: reported }, onLost)
  const set = (value: T) => void setValues({ value }, () => send(value))
  return [shown.value, set, isWaiting] as const
}
