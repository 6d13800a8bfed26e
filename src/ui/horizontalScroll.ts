import { useCallback, useEffect, useRef, type Key } from 'react'
import {
  Platform,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type ScrollView,
  type ScrollViewProps,
} from 'react-native'

import { isRTL } from '@/i18n'

/** Scroll offsets in RTL: Android still counts from the left, and browsers use negative numbers. */
const countsFromLeft = isRTL && Platform.OS === 'android'
const forward = isRTL && Platform.OS === 'web' ? -1 : 1

/** Scroll offset of a horizontal row from its start (in RTL, the right). */
export const scrolledFromStart = (event: NativeScrollEvent) =>
  countsFromLeft
    ? event.contentSize.width - event.layoutMeasurement.width - event.contentOffset.x
    : event.contentOffset.x * forward

/**
 * Scrolls a horizontal row to the offset `x` from its start (in RTL, the right); `longest` is the
 * maximum offset.
 */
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

/**
 * Returns a function that gets the position and width of an entry. Browsers don't call `onLayout`
 * when only the position changes, so there the function measures the element at each call.
 */
const entryOf = ({ nativeEvent }: LayoutChangeEvent): (() => Entry) => {
  if (Platform.OS !== 'web') return () => nativeEvent.layout
  const { target: element } = nativeEvent as unknown as { target: HTMLElement }
  return () => ({ x: element.offsetLeft, width: element.offsetWidth })
}

/**
 * Scrolls a horizontal row to its selected entry whenever the selection changes, also if something
 * outside the row changes it. `chosen` is the key of the selected entry.
 */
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
    // Scrolls to an entry that gets the keyboard focus. Browsers do this by themselves only if no
    // part of the entry is in view.
    onFocus({ target }: { target: unknown }) {
      const isByKeyboard = (target as Partial<HTMLElement>).matches?.(':focus-visible')
      if (isByKeyboard) showEntry(key)
    },
  })
  return { row, entry }
}
