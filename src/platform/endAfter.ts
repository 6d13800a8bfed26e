/** If a timer fires later than planned by more than this (ms), the phone has slept meanwhile. */
const SUSPENDED = 2000
const GRACE_PERIOD = 5000
/**
 * Grace period (ms) for code that waits for data in the store. Longer than the default, as the data
 * have to be reloaded first after a lost link.
 */
export const RELOAD_GRACE_PERIOD = 20_000

/**
 * Timeout that takes into account that the phone may sleep. When the phone wakes, overdue timers
 * fire before the missed events have arrived; in that case `end` is called only after a grace
 * period. Returns the function that cancels the timeout.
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

/** Rejects if `work` takes longer than `limit` ms; its late result is ignored. */
export async function withTimeout<T>(limit: number, work: Promise<T>): Promise<T> {
  let cancel = () => {}
  const late = new Promise<never>((_, reject) => {
    cancel = endAfter(limit, () => reject(new Error('connection timed out')))
  })
  try {
    return await Promise.race([work, late])
  } finally {
    cancel()
  }
}
