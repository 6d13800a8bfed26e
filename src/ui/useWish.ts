import { useCallback, useEffect, useRef, useState } from 'react'

import { useIsOpen } from './useIsOpen'

const ANSWER_LIMIT = 15_000

/** For a wish whose outcome can't be told beforehand: whatever is reported next is its answer. */
export const ANY_NEWS = Symbol('any news')

/** The values that go out together, each under its name. */
interface Request<Values> {
  values: { [Name in keyof Values]?: Values[Name] | typeof ANY_NEWS }
  endsAt: number
}

interface Wish<Values> {
  name: keyof Values
  value: unknown
  request: Request<Values>
}

const isSame = (one: unknown, other: unknown) =>
  one === other || JSON.stringify(one) === JSON.stringify(other)

/**
 * A report answers its own wish and those before it. A value that nobody here wished for is somebody
 * else's, and ends them all.
 */
function unanswered<Values extends object>(
  wishes: Wish<Values>[],
  before: Values,
  now: Values,
): Wish<Values>[] {
  return wishes.filter(({ name }, place) => {
    if (isSame(before[name], now[name])) return true
    const own = wishes.findIndex((wish) => wish.name === name && isSame(wish.value, now[name]))
    return own >= 0 && place > own
  })
}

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
    setWishes(unanswered(wishes, known, reported))
  }

  const isOpen = useIsOpen()
  const latest = useRef({ reported, wishes, onLost })
  useEffect(() => {
    latest.current = { reported, wishes, onLost }
  })

  const end = useCallback(
    (request: Request<Values>, isRefused: boolean) => {
      const { reported, wishes, onLost } = latest.current
      const own = wishes.filter((wish) => wish.request === request)
      if (!own.length || !isOpen()) return
      setWishes((all) => all.filter((wish) => wish.request !== request))
      if (isRefused || own.some(({ name, value }) => !isSame(value, reported[name]))) onLost()
    },
    [isOpen],
  )

  const oldest = wishes[0]?.request
  useEffect(() => {
    if (!oldest) return
    const timer = setTimeout(() => end(oldest, false), oldest.endsAt - Date.now())
    return () => clearTimeout(timer)
  }, [oldest, end])

  /** `send` is true once the home has taken the wish; its report comes on a way of its own. */
  const wish = useCallback(
    async (values: Request<Values>['values'], send: () => Promise<boolean>) => {
      const request = { values, endsAt: Date.now() + ANSWER_LIMIT }
      const names = Object.keys(values) as (keyof Values)[]
      const added = names.map((name) => ({ name, value: values[name], request }))
      // The answer may be there before the screen is drawn again.
      latest.current.wishes = [...latest.current.wishes, ...added]
      setWishes((all) => [...all, ...added])
      const isAccepted = await send()
      const { reported, wishes } = latest.current
      // Nothing is reported to whoever asks for what there is already.
      const isNoNews = wishes.every(
        (one) =>
          !(one.name in values) ||
          (one.request === request && isSame(one.value, reported[one.name])),
      )
      if (!isAccepted || isNoNews) end(request, !isAccepted)
      return isAccepted
    },
    [end],
  )

  const shown = { ...reported }
  for (const { name, value } of wishes)
    if (value !== ANY_NEWS) shown[name] = value as Values[typeof name]

  return { shown, wish, isWaiting: wishes.length > 0 }
}

/** The same for a single value: what to show, how to set it, and whether an answer is awaited. */
export function useWish<T>(reported: T, send: (value: T) => Promise<boolean>, onLost?: () => void) {
  const { shown, wish, isWaiting } = useWishes({ value: reported }, onLost)
  const set = (value: T) => void wish({ value }, () => send(value))
  return [shown.value, set, isWaiting] as const
}
