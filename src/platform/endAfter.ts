/** If a timer fires later than this (ms), it was suspended: the phone slept. */
const SUSPENDED = 2000
const GRACE_PERIOD = 5000
/**
 * Longer grace period (ms) for waits for data in the store: after a lost link these have to be
 * reloaded first.
 */
export const RELOAD_GRACE_PERIOD = 20_000

/**
 * Timeout that allows for a phone that sleeps. When it wakes, overdue timers fire before missed
 * events have arrived, so `end` is called only after a grace period then. Returns the function that
 * cancels it.
 */
export function endAfter(limit: number, end: () => void, gracePeriod = GRACE_PERIOD): () => void {
  const dueAt = Date.now() + limit
  let cancel = () => clearTimeout(timer)
  const timer = setTimeout(() => {
    if (Date.now() - dueAt > SUSPENDED) cancel = endAfter(gracePeriod, end, gracePeriod)
    else end()
  }, limit)
  return () => cancel()
}
