export { endAfter, RELOAD_GRACE_PERIOD, withTimeout } from '@/platform/endAfter'

export const awaitSleep = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms))

type Mode = 'leading' | 'leading and trailing' | 'trailing'

/**
 * Debounces `run`; each call restarts the time window. Leading: the first call runs at once.
 * Trailing: the last call runs at the end of the window. Calls in between are dropped.
 */
export function debounce<Args extends unknown[]>(
  run: (...args: Args) => void,
  window = 5000,
  mode: Mode = 'trailing',
) {
  let timer: ReturnType<typeof setTimeout> | undefined

  function debounced(...args: Args) {
    const isFirst = timer === undefined
    clearTimeout(timer)
    const runsNow = isFirst && mode !== 'trailing'
    const runsLater = mode !== 'leading' && !runsNow
    timer = setTimeout(() => {
      timer = undefined
      if (runsLater) run(...args)
    }, window)
    if (runsNow) run(...args)
  }
  debounced.cancel = () => {
    clearTimeout(timer)
    timer = undefined
  }
  return debounced
}

/**
 * Serial queue: each task starts when the one before it is done, as requests to the cloud could
 * otherwise overtake each other.
 */
export function createQueue() {
  let last: Promise<unknown> = Promise.resolve()
  return <T>(work: () => Promise<T>): Promise<T> => {
    const own = last.then(work)
    last = own.catch(() => undefined)
    return own
  }
}
