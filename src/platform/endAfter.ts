/** A timer that fires so late was suspended: the phone slept. */
const SUSPENDED = 2000
const GRACE_PERIOD = 5000
/** The same for what is found in the store, which is loaded anew if the link was lost. */
export const RELOAD_GRACE_PERIOD = 20_000

/**
 * Timeout that allows for a phone that sleeps. On waking, due timers fire before the app has received what
 * happened meanwhile, so `end` is called only after a grace period then. Returns the function that cancels it.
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
