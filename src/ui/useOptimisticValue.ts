import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react'

import { createOptimisticValues } from './optimisticValues'

/**
 * Optimistic values: what the user set is shown until a report confirms or overrides it, the
 * request is rejected, or it times out; then the reported value is shown again. `onLost` is called
 * when a value is rejected or times out.
 */
export function useOptimisticValues<Values extends object>(reported: Values, onLost = () => {}) {
  const [store] = useState(() =>
    createOptimisticValues(reported, (values, name) => values[name as keyof Values]),
  )
  const entries = useSyncExternalStore(store.subscribe, store.current)
  useLayoutEffect(() => store.onReport(reported))
  useEffect(() => store.onReject(onLost))

  const shown: Values = entries.length
    ? { ...reported, ...Object.fromEntries(entries.map(({ name, value }) => [name, value])) }
    : reported
  const setValues: (
    values: Partial<Values>,
    ...how: [send: () => Promise<boolean>, limit?: number]
  ) => Promise<boolean> = store.set
  return { shown, setValues, isWaiting: entries.some(({ isConfirmed }) => !isConfirmed) }
}

/** Optimistic value: returns what to show, a setter, and whether a confirmation is pending. */
export function useOptimisticValue<T>(
  reported: T,
  send: (value: T) => Promise<boolean>,
  onLost?: () => void,
) {
  const { shown, setValues, isWaiting } = useOptimisticValues({ value: reported }, onLost)
  const set = (value: T) => void setValues({ value }, () => send(value))
  return [shown.value, set, isWaiting] as const
}
