import { isSame } from './isSame'

const ANSWER_LIMIT = 15_000
/** Reports may overtake each other: one that is so late can still be about an earlier wish. */
const LATEST_REPORT = 5_000
/** A timer that fires so late was suspended: the phone slept. */
const SUSPENDED = 2_000

interface Wish {
  name: string
  value: unknown
  /** What went out together. */
  request: object
  endsAt: number
  isAnswered?: true
}

/**
 * Values that the user sets, each until the home has answered, refused or overtaken it, or says nothing
 * for too long. `read` finds a value in what the home reports, which `hear` brings. Every wish goes out,
 * also one like the last.
 */
export function wishBook<Report>(first: Report, read: (report: Report, name: string) => unknown) {
  let report = first
  let wishes: readonly Wish[] = []
  let timer: ReturnType<typeof setTimeout> | undefined
  let onLost = () => {}
  const readers = new Set<() => void>()

  function keep(next: readonly Wish[]) {
    wishes = next
    clearTimeout(timer)
    const soonest = Math.min(...wishes.map(({ endsAt }) => endsAt))
    if (wishes.length) timer = setTimeout(endLate, soonest - Date.now())
    readers.forEach((reader) => reader())
  }

  /** Nobody is told who has left. */
  const lose = () => readers.size && onLost()

  const isLatest = (wish: Wish) => wish === wishes.findLast(({ name }) => name === wish.name)

  function endLate() {
    const now = Date.now()
    // Reports from meanwhile are still to come.
    if (wishes.some(({ endsAt }) => now - endsAt > SUSPENDED))
      return keep(wishes.map((wish) => ({ ...wish, endsAt: now + LATEST_REPORT })))
    const late = wishes.filter(({ endsAt }) => endsAt <= now)
    const isLost = late.some(
      (one) => !one.isAnswered && isLatest(one) && !isSame(one.value, read(report, one.name)),
    )
    keep(wishes.filter((wish) => !late.includes(wish)))
    if (isLost) lose()
  }

  const answered = (wish: Wish): Wish =>
    wish.isAnswered ? wish : { ...wish, isAnswered: true, endsAt: Date.now() + LATEST_REPORT }

  /**
   * A report answers its own wish and those before it; one that comes after that of a later wish changes
   * nothing. A value that nobody here wished for is somebody else's, and ends them all.
   */
  function hear(next: Report) {
    const before = report
    report = next
    const isNews = ({ name }: Wish) => !isSame(read(before, name), read(next, name))
    if (before === next || !wishes.some(isNews)) return
    const isTold = ({ name, value }: Wish) => isSame(value, read(next, name))
    keep(
      wishes.flatMap((wish, place) => {
        if (!isNews(wish)) return wish
        const told = wishes.filter((one) => one.name === wish.name && isTold(one))
        if (!told.length) return []
        const own = told.find(({ isAnswered }) => !isAnswered)
        return own && place <= wishes.indexOf(own) ? answered(wish) : wish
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
    limit = ANSWER_LIMIT,
  ) {
    const request = {}
    const endsAt = Date.now() + limit
    const added = Object.entries(values).flatMap(([name, value]) =>
      value === undefined ? [] : { name, value, request, endsAt },
    )
    const older = wishes.flatMap((one) => {
      if (!(one.name in values)) return one
      if (values[one.name] === undefined) return []
      if (one.isAnswered) return one
      // The same once more is one wish: the home has no news for the second.
      return isLatest(one) && isSame(one.value, values[one.name]) ? [] : { ...one, endsAt }
    })
    keep([...older, ...added])

    const isAccepted = await send()
    const isOwn = (one: Wish) => one.request === request && !one.isAnswered
    const own = wishes.filter(isOwn)
    if (!isAccepted) {
      keep(wishes.filter((one) => !isOwn(one)))
      if (own.length) lose()
      return false
    }
    // Nothing is reported to whoever asks for what there is already.
    const isNoNews = ({ name, value }: Wish) =>
      isSame(value, read(report, name)) &&
      wishes.every((one) => one.isAnswered || one.name !== name || isSame(one.value, value))
    if (own.some(isNoNews))
      keep(wishes.map((one) => (isOwn(one) && isNoNews(one) ? answered(one) : one)))
    return true
  }

  return {
    hear,
    wish,
    /** Of a wish that was refused or came to nothing. */
    tell: (listener: () => void) => void (onLost = listener),
    current: () => wishes,
    subscribe(reader: () => void) {
      readers.add(reader)
      return () => void readers.delete(reader)
    },
  }
}
