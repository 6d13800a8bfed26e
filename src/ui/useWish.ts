import { useCallback, useEffect, useRef, useState } from 'react'

import { isSame } from './isSame'
import { useIsOpen } from './useIsOpen'

const ANSWER_LIMIT = 15_000
/** Reports may overtake each other: one that is so late can still be about an earlier wish. */
const LATEST_REPORT = 5_000

/** The values that go out together, each under its name. */
interface Request<Values> {
  values: Partial<Values>
  endsAt: number
}

interface Wish<Values> {
  name: keyof Values
  value: unknown
  request: Request<Values>
  isAnswered?: true
}

/**
 * A report answers its own wish and those before it; one that comes after that of a later wish changes
 * nothing. A value that nobody here wished for is somebody else's, and ends them all.
 */
function afterReport<Values extends object>(
  wishes: Wish<Values>[],
  before: Values,
  now: Values,
): Wish<Values>[] {
  return wishes.flatMap((wish, place) => {
    const { name } = wish
    if (isSame(before[name], now[name])) return wish
    const isTold = (one: Wish<Values>) => one.name === name && isSame(one.value, now[name])
    if (!wishes.some(isTold)) return []
    const own = wishes.findIndex((one) => !one.isAnswered && isTold(one))
    return place <= own ? { ...wish, isAnswered: true } : wish
  })
}

const awaited = <Values>(wishes: Wish<Values>[]) => wishes.find(({ isAnswered }) => !isAnswered)

/**
 * Values that the user sets, and what the home says of them. What was wished for last is shown until it
 * is answered, refused or overtaken, or has got no answer; then the report counts again. `onLost` hears
 * of a wish that was refused or came to nothing.
 */
export function useWishes<Values extends object>(reported: Values, onLost = () => {}) {
  const [known, setKnown] = useState(reported)
  const [wishes, setWishes] = useState<Wish<Values>[]>([])
  if (known !== reported && !isSame(known, reported)) {
    setKnown(reported)
    setWishes(afterReport(wishes, known, reported))
  }

  const isOpen = useIsOpen()
  const latest = useRef({ reported, wishes, onLost })
  useEffect(() => {
    latest.current = { reported, wishes, onLost }
  })

  const end = useCallback(
    (request: Request<Values>, isRefused: boolean) => {
      const { reported, wishes, onLost } = latest.current
      const own = wishes.filter((wish) => wish.request === request && !wish.isAnswered)
      if (!own.length || !isOpen()) return
      setWishes((all) => all.filter((wish) => wish.request !== request))
      if (isRefused || own.some(({ name, value }) => !isSame(value, reported[name]))) onLost()
    },
    [isOpen],
  )

  const oldest = awaited(wishes)?.request
  useEffect(() => {
    if (!oldest) return
    const timer = setTimeout(() => end(oldest, false), oldest.endsAt - Date.now())
    return () => clearTimeout(timer)
  }, [oldest, end])

  const areAllAnswered = wishes.length > 0 && !oldest
  useEffect(() => {
    if (!areAllAnswered) return
    const timer = setTimeout(() => setWishes([]), LATEST_REPORT)
    return () => clearTimeout(timer)
  }, [areAllAnswered])

  /**
   * `send` is true once the home has taken the wish; its report comes on a way of its own. What is wished
   * for already isn't sent again.
   */
  const wish = useCallback(
    async (values: Partial<Values>, send: () => Promise<boolean>, limit = ANSWER_LIMIT) => {
      const names = Object.keys(values) as (keyof Values)[]
      const isWished = names.every((name) => {
        const last = latest.current.wishes.findLast((one) => one.name === name)
        return last && !last.isAnswered && isSame(last.value, values[name])
      })
      if (isWished) return false

      const request = { values, endsAt: Date.now() + limit }
      const added = names.map((name) => ({ name, value: values[name], request }))
      // The answer, or a second tap, may be there before the screen is drawn again.
      latest.current.wishes = [...latest.current.wishes, ...added]
      setWishes((all) => [...all, ...added])
      const isAccepted = await send()
      if (!isAccepted) end(request, true)
      // Nothing is reported to whoever asks for what there is already.
      const isNoNews = ({ name, value }: Wish<Values>, all: Wish<Values>[]) =>
        isSame(value, latest.current.reported[name]) &&
        all.every((one) => one.isAnswered || one.name !== name || isSame(one.value, value))
      setWishes((all) =>
        all.map((one) =>
          one.request === request && isNoNews(one, all) ? { ...one, isAnswered: true } : one,
        ),
      )
      return isAccepted
    },
    [end],
  )

  /** Whether a value is still to become another one. */
  const isAwaited = (name: keyof Values) =>
    wishes.some((one) => one.name === name && !one.isAnswered && !isSame(one.value, reported[name]))

  const shown: Values = wishes.length
    ? { ...reported, ...Object.fromEntries(wishes.map(({ name, value }) => [name, value])) }
    : reported
  return { shown, wish, isWaiting: !!oldest, isAwaited }
}

/** The same for a single value: what to show, how to set it, and whether an answer is awaited. */
export function useWish<T>(reported: T, send: (value: T) => Promise<boolean>, onLost?: () => void) {
  const { shown, wish, isWaiting } = useWishes({ value: reported }, onLost)
  const set = (value: T) => void wish({ value }, () => send(value))
  return [shown.value, set, isWaiting] as const
}
