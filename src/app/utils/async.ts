import { endAfter } from '@/platform/endAfter'

export { endAfter, RELOAD_GRACE_PERIOD } from '@/platform/endAfter'

export const awaitSleep = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms))

/** Fails when the work takes longer; what it comes to after that is dropped. */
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

type Mode = 'leading' | 'leading and trailing' | 'trailing'

/**
 * Joins a burst of calls, each of which restarts the window: the first runs at once where the mode
 * leads, the last when the window ends where it trails. Calls in between never run.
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

/** Begins each work once the one before it is over: requests to the cloud may overtake each other. */
export function createQueue() {
  let last: Promise<unknown> = Promise.resolve()
  return <T>(work: () => Promise<T>): Promise<T> => {
    const own = last.then(work)
    last = own.catch(() => undefined)
    return own
  }
}
