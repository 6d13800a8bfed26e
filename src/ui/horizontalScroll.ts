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

/** Scrolls a horizontal row to an offset from its start; `longest` is the maximum. */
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
 * Browsers call `onLayout` only when the size changes, not the position: so there the position is
 * read when it is needed.
 */
const entryOf = ({ nativeEvent }: LayoutChangeEvent): (() => Entry) => {
  if (Platform.OS !== 'web') return () => nativeEvent.layout
  const { target: element } = nativeEvent as unknown as { target: HTMLElement }
  return () => ({ x: element.offsetLeft, width: element.offsetWidth })
}

/**
 * Auto-scrolls a horizontal row to its selected entry, also when that was selected elsewhere.
 * Entries are identified by their keys.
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
    // Browsers don't scroll to an entry with keyboard focus if a part of it is visible already.
    onFocus({ target }: { target: unknown }) {
      const isByKeyboard = (target as Partial<HTMLElement>).matches?.(':focus-visible')
      if (isByKeyboard) showEntry(key)
    },
  })
  return { row, entry }
}
