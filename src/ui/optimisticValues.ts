import { isDeepEqual } from './isDeepEqual'

const CONFIRM_TIMEOUT = 15_000
/** Reports may overtake each other: one that is so late can still be about an earlier wish. */
const STALE_REPORT_TIME = 5_000
/** A timer that fires so late was suspended: the phone slept. */
const SUSPENDED = 2_000

interface OptimisticValue {
  name: string
  value: unknown
  /** What went out together. */
  request: object
  expiresAt: number
  isConfirmed?: true
}

/**
 * Values that the user sets, each until the home has answered, refused or overtaken it, or says nothing
 * for too long. `read` finds a value in what the home reports, which `hear` brings. Every wish goes out,
 * also one like the last.
 */
export function createOptimisticValues<Report>(
  first: Report,
  read: (report: Report, name: string) => unknown,
) {
  let report = first
  let entries: readonly OptimisticValue[] = []
  let timer: ReturnType<typeof setTimeout> | undefined
  let onLost = () => {}
  const readers = new Set<() => void>()

  function update(next: readonly OptimisticValue[]) {
    entries = next
    clearTimeout(timer)
    const soonest = Math.min(...entries.map(({ expiresAt }) => expiresAt))
    if (entries.length) timer = setTimeout(removeExpired, soonest - Date.now())
    readers.forEach((reader) => reader())
  }

  /** Nobody is told who has left. */
  const notifyLost = () => readers.size && onLost()

  const isLatest = (wish: OptimisticValue) =>
    wish === entries.findLast(({ name }) => name === wish.name)

  function removeExpired() {
    const now = Date.now()
    // Reports from meanwhile are still to come.
    if (entries.some(({ expiresAt }) => now - expiresAt > SUSPENDED))
      return update(entries.map((wish) => ({ ...wish, expiresAt: now + STALE_REPORT_TIME })))
    const late = entries.filter(({ expiresAt }) => expiresAt <= now)
    const isLost = late.some(
      (one) => !one.isConfirmed && isLatest(one) && !isDeepEqual(one.value, read(report, one.name)),
    )
    update(entries.filter((wish) => !late.includes(wish)))
    if (isLost) notifyLost()
  }

  const confirmed = (wish: OptimisticValue): OptimisticValue =>
    wish.isConfirmed
      ? wish
      : { ...wish, isConfirmed: true, expiresAt: Date.now() + STALE_REPORT_TIME }

  /**
   * A report answers its own wish and those before it; one that comes after that of a later wish changes
   * nothing. A value that nobody here wished for is somebody else's, and ends them all.
   */
  function onReport(next: Report) {
    const before = report
    report = next
    const hasChanged = ({ name }: OptimisticValue) =>
      !isDeepEqual(read(before, name), read(next, name))
    if (before === next || !entries.some(hasChanged)) return
    const matches = ({ name, value }: OptimisticValue) => isDeepEqual(value, read(next, name))
    update(
      entries.flatMap((wish, place) => {
        if (!hasChanged(wish)) return wish
        const matching = entries.filter((one) => one.name === wish.name && matches(one))
        if (!matching.length) return []
        const own = matching.find(({ isConfirmed }) => !isConfirmed)
        return own && place <= entries.indexOf(own) ? confirmed(wish) : wish
      }),
    )
  }

  /**
   * `send` is true once the home has taken the wish; its report comes on a way of its own. Undefined is
   * for what changes along with it, nobody knows how: older wishes for that end.
   */
  async function wish(
    values: Record<string, unknown>,
    send: () => Promise<boolean>,
    limit = CONFIRM_TIMEOUT,
  ) {
    const request = {}
    const expiresAt = Date.now() + limit
    const added = Object.entries(values).flatMap(([name, value]) =>
      value === undefined ? [] : { name, value, request, expiresAt },
    )
    const older = entries.flatMap((one) => {
      if (!(one.name in values)) return one
      if (values[one.name] === undefined) return []
      if (one.isConfirmed) return one
      // The same once more is one wish: the home has no news for the second.
      return isLatest(one) && isDeepEqual(one.value, values[one.name])
        ? []
        : { ...one, expiresAt: expiresAt }
    })
    update([...older, ...added])

    const isAccepted = await send()
    const isOwn = (one: OptimisticValue) => one.request === request && !one.isConfirmed
    const own = entries.filter(isOwn)
    if (!isAccepted) {
      update(entries.filter((one) => !isOwn(one)))
      if (own.length) notifyLost()
      return false
    }
    // Nothing is reported to whoever asks for what there is already.
    const isUnchanged = ({ name, value }: OptimisticValue) =>
      isDeepEqual(value, read(report, name)) &&
      entries.every((one) => one.isConfirmed || one.name !== name || isDeepEqual(one.value, value))
    if (own.some(isUnchanged))
      update(entries.map((one) => (isOwn(one) && isUnchanged(one) ? confirmed(one) : one)))
    return true
  }

  return {
    onReport: onReport,
    set: wish,
    /** Of a wish that was refused or came to nothing. */
    onReject: (listener: () => void) => void (onLost = listener),
    current: () => entries,
    subscribe(reader: () => void) {
      readers.add(reader)
      return () => void readers.delete(reader)
    },
  }
}
