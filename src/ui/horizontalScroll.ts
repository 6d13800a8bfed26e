import { useCallback, useEffect, useRef, type Key } from 'react'
import {
  Platform,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type ScrollView,
  type ScrollViewProps,
} from 'react-native'

import { isRTL } from '@/i18n'

/** Android counts from the left, also where lines begin at the right; browsers go below zero there. */
const countsFromLeft = isRTL && Platform.OS === 'android'
const forward = isRTL && Platform.OS === 'web' ? -1 : 1

/** How far a row has been scrolled from where reading begins. */
export const scrolledFromStart = (event: NativeScrollEvent) =>
  countsFromLeft
    ? event.contentSize.width - event.layoutMeasurement.width - event.contentOffset.x
    : event.contentOffset.x * forward

/** Scrolls a row; `longest` is how far it can go. */
export const scrollFromStart = (
  row: ScrollView | null,
  x: number,
  longest: number,
  animated = true,
) => row?.scrollTo({ x: countsFromLeft ? longest - x : Math.min(x, longest) * forward, animated })

interface Entry {
  x: number
  width: number
}

/** A browser tells of new sizes only: where an entry is must be read when that is needed. */
const entryOf = ({ nativeEvent }: LayoutChangeEvent): (() => Entry) => {
  if (Platform.OS !== 'web') return () => nativeEvent.layout
  const { target: element } = nativeEvent as unknown as { target: HTMLElement }
  return () => ({ x: element.offsetLeft, width: element.offsetWidth })
}

/** Keeps the chosen entry of a row in sight, whoever has chosen it; entries go by their keys. */
export function useScrollToSelected(chosen: Key | undefined) {
  const strip = useRef<ScrollView>(null)
  const widths = useRef({ shown: 0, all: 0 })
  const entries = useRef(new Map<Key | undefined, () => Entry>())

  const showEntry = useCallback((key: Key | undefined) => {
    const entry = entries.current.get(key)?.()
    const { shown, all } = widths.current
    if (!entry || !shown || !all) return
    const start = isRTL ? all - entry.x - entry.width : entry.x
    const longest = Math.max(0, all - shown)
    const middle = start - (shown - entry.width) / 2
    scrollFromStart(strip.current, Math.min(Math.max(0, middle), longest), longest)
  }, [])
  const show = useCallback(() => showEntry(chosen), [chosen, showEntry])
  useEffect(show, [show])

  const row = {
    ref: strip,
    onLayout({ nativeEvent }) {
      widths.current.shown = nativeEvent.layout.width
      show()
    },
    onContentSizeChange(width) {
      widths.current.all = width
      show()
    },
  } satisfies ScrollViewProps & { ref: unknown }

  const entry = (key: Key) => ({
    onLayout(event: LayoutChangeEvent) {
      entries.current.set(key, entryOf(event))
      if (key === chosen) show()
    },
    // A browser leaves an entry where it is that the keyboard has reached and that is seen in part.
    onFocus({ target }: { target: unknown }) {
      const isByKeyboard = (target as Partial<HTMLElement>).matches?.(':focus-visible')
      if (isByKeyboard) showEntry(key)
    },
  })
  return { row, entry }
}
