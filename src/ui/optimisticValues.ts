import { isDeepEqual } from './isDeepEqual'

const CONFIRM_TIMEOUT = 15_000
/**
 * Reports can arrive out of order: for this time (ms) after a value was confirmed, reports of
 * values that the user had set before it are ignored.
 */
const STALE_REPORT_TIME = 5_000
/**
 * If a timer fires later than planned by more than this time (ms), it was suspended while the phone
 * slept.
 */
const SUSPENDED = 2_000

interface OptimisticValue {
  name: string
  value: unknown
  /**
   * Identifies the request that sent this value: the same object for all values that were sent
   * together.
   */
  request: object
  expiresAt: number
  isConfirmed?: true
}

/**
 * Optimistic values: what the user has set is shown until a report of the gateway confirms or
 * overrides it, the gateway rejects its request, or it times out. `read` gets the value `name` from
 * a report. A value is sent even if it is the same as the previous one.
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

  /** Calls the `onReject` listener; not after unmount, when no component subscribes any more. */
  const notifyLost = () => readers.size && onLost()

  const isLatest = (entry: OptimisticValue) =>
    entry === entries.findLast(({ name }) => name === entry.name)

  function removeExpired() {
    const now = Date.now()
    // The phone was asleep: reports from that time are still to come, so wait for them before any
    // value is dropped.
    if (entries.some(({ expiresAt }) => now - expiresAt > SUSPENDED))
      return update(entries.map((entry) => ({ ...entry, expiresAt: now + STALE_REPORT_TIME })))
    const late = entries.filter(({ expiresAt }) => expiresAt <= now)
    const isLost = late.some(
      (one) => !one.isConfirmed && isLatest(one) && !isDeepEqual(one.value, read(report, one.name)),
    )
    update(entries.filter((entry) => !late.includes(entry)))
    if (isLost) notifyLost()
  }

  const confirmed = (entry: OptimisticValue): OptimisticValue =>
    entry.isConfirmed
      ? entry
      : { ...entry, isConfirmed: true, expiresAt: Date.now() + STALE_REPORT_TIME }

  /**
   * Compares pending values with a new report. With 19, 20 and 21 pending, a report of 20 confirms
   * 19 and 20, and 21 stays pending; a report of 25 was caused by somebody else and drops all
   * three. Stale reports of confirmed values change nothing.
   */
  function onReport(next: Report) {
    const before = report
    report = next
    const hasChanged = ({ name }: OptimisticValue) =>
      !isDeepEqual(read(before, name), read(next, name))
    if (before === next || !entries.some(hasChanged)) return
    const matches = ({ name, value }: OptimisticValue) => isDeepEqual(value, read(next, name))
    update(
      entries.flatMap((entry, index) => {
        if (!hasChanged(entry)) return entry
        const matching = entries.filter((one) => one.name === entry.name && matches(one))
        if (!matching.length) return []
        const own = matching.find(({ isConfirmed }) => !isConfirmed)
        return own && index <= entries.indexOf(own) ? confirmed(entry) : entry
      }),
    )
  }

  /**
   * Shows `values` at once, and sends them with `send`, which resolves with true when the gateway
   * has accepted the request. The report that confirms them follows separately. Pass `undefined`
   * for a value that the request changes in an unknown way: its older optimistic values are
   * dropped, and the reported value is shown.
   */
  async function set(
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
      // If the same value is set again, it replaces the pending one, as the gateway reports a
      // change only once.
      return isLatest(one) && isDeepEqual(one.value, values[one.name]) ? [] : { ...one, expiresAt }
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
    // A value that equals the reported one is confirmed as soon as its request is accepted: the
    // gateway sends no report if nothing has changed.
    const isUnchanged = ({ name, value }: OptimisticValue) =>
      isDeepEqual(value, read(report, name)) &&
      entries.every((one) => one.isConfirmed || one.name !== name || isDeepEqual(one.value, value))
    if (own.some(isUnchanged))
      update(entries.map((one) => (isOwn(one) && isUnchanged(one) ? confirmed(one) : one)))
    return true
  }

  return {
    onReport,
    set,
    /** Sets the callback for a value that was rejected or timed out. */
    onReject: (listener: () => void) => void (onLost = listener),
    current: () => entries,
    subscribe(reader: () => void) {
      readers.add(reader)
      return () => void readers.delete(reader)
    },
  }
}
