import { memo, useEffect, useLayoutEffect, useRef, useState } from 'react'
import {
  Platform,
  Pressable,
  ScrollView,
  StyleSheet,
  View,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
} from 'react-native'

import { Colors } from '../colors'
import { FittingText } from '../fittingText'
import { useTimer } from '../useTimer'

import { pendingInputs } from './flushedConfirm'

const VISIBLE_ROWS = 5
/** So many rows are drawn above and below the middle one, for a wheel that is flung. */
const RENDERED_ROWS = 20
/** No scrolling for this long: the wheel has come to rest. */
const IDLE_TIME = 110

const steps: Record<string, number> = {
  ArrowUp: -1,
  ArrowDown: 1,
  PageUp: -5,
  PageDown: 5,
  Home: -Infinity,
  End: Infinity,
}

/** Where a browser lets the wheel come to rest; phones know that from the interval. */
const SnapRows = memo(function SnapRows({ count, height }: { count: number; height: number }) {
  if (Platform.OS !== 'web') return null
  const style = { height, scrollSnapAlign: 'center' } as object
  return Array.from({ length: count }, (_, row) => <View key={row} style={style} />)
})

const snaps = Platform.OS === 'web' ? ({ scrollSnapType: 'y mandatory' } as object) : undefined

interface WheelProps {
  rows: (string | number)[]
  selected: number
  rowHeight: number
  label?: string
  /** Leaves the half behind the rows to their unit. */
  hasUnit?: boolean
  /** The user has settled on another row; unless it becomes `selected`, the wheel turns back. */
  onChange(row: number): void
}

/** One wheel: it is turned by finger, mouse wheel, tap or keys and comes to rest on a row. */
export function Wheel({ rows, selected, rowHeight, label, hasUnit, onChange }: WheelProps) {
  const view = useRef<ScrollView>(null)
  const idleTimer = useTimer()
  /** The row in the middle, and the one that a key or a tap has sent the wheel to. */
  const currentRow = useRef<number>(undefined)
  const targetRow = useRef<number>(undefined)
  const latestProps = useRef({ selected, onChange })
  /** The row that it has told last, until the screen shows it. */
  const lastReported = useRef<number>(undefined)
  const [marked, setMarked] = useState(selected)
  const last = rows.length - 1
  const within = (row: number) => Math.min(last, Math.max(0, row))

  /** The screen may have kept another row than the one that it was told. */
  function returnToSelected() {
    lastReported.current = undefined
    if (currentRow.current !== latestProps.current.selected)
      scrollToRow(latestProps.current.selected)
  }

  function reportRow(row: number) {
    idleTimer.stop()
    pendingInputs.delete(view)
    // On a busy phone it may rest on its way; further keys count from where it was sent.
    if (currentRow.current === row) targetRow.current = undefined
    if (row === latestProps.current.selected) return
    lastReported.current = row
    latestProps.current.onChange(row)
    idleTimer.start(returnToSelected, IDLE_TIME)
  }

  function scrollToRow(row: number, animated = true) {
    if (animated) {
      targetRow.current = row
      pendingInputs.set(view, () => reportRow(row))
      // Where a busy phone is late to tell that it turns, this is told, and the last row not turned back to.
      idleTimer.start(() => reportRow(targetRow.current ?? row), IDLE_TIME)
    }
    view.current?.scrollTo({ y: row * rowHeight, animated })
  }

  function handleScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    // Browsers tell that it has come to rest even when it is gone, and then of its first row.
    if (!view.current) return
    const row = within(Math.round(nativeEvent.contentOffset.y / rowHeight))
    currentRow.current = row
    setMarked(row)
    pendingInputs.set(view, () => reportRow(targetRow.current ?? row))
    idleTimer.start(() => reportRow(targetRow.current ?? row), IDLE_TIME)
  }

  useLayoutEffect(() => {
    latestProps.current = { selected, onChange }
  })
  useLayoutEffect(() => {
    const isOwn = lastReported.current === selected
    lastReported.current = undefined
    if (currentRow.current === selected) return
    // On a busy phone its own word comes back late: it may have been turned on since.
    if (isOwn) return void (targetRow.current !== undefined && scrollToRow(targetRow.current))
    const isOpening = currentRow.current === undefined
    if (isOpening) currentRow.current = selected
    scrollToRow(selected, !isOpening)
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [selected])

  useEffect(() => () => void pendingInputs.delete(view), [])

  const step = (by: number) =>
    scrollToRow(within((targetRow.current ?? currentRow.current ?? marked) + by))
  const clearTarget = () => {
    targetRow.current = undefined
  }
  const browserKeys = {
    onWheel: clearTarget,
    onKeyDown(event: KeyboardEvent) {
      const by = steps[event.key]
      if (!by) return
      event.preventDefault()
      step(by)
    },
  }

  const top = Math.max(0, marked - RENDERED_ROWS)
  return (
    <View
      accessible
      role="spinbutton"
      aria-label={label}
      aria-valuenow={marked}
      aria-valuetext={String(rows[marked] ?? '')}
      aria-valuemin={0}
      aria-valuemax={last}
      tabIndex={0}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) =>
        step(nativeEvent.actionName === 'increment' ? 1 : -1)
      }
      style={{ flex: 1, height: rowHeight * VISIBLE_ROWS }}
      onTouchStart={clearTarget}
      {...browserKeys}
    >
      <ScrollView
        nestedScrollEnabled
        // A browser stops at everything that scrolls; the wheel itself is the stop.
        tabIndex={-1}
        ref={view}
        contentOffset={{ x: 0, y: selected * rowHeight }}
        snapToInterval={rowHeight}
        decelerationRate="fast"
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={handleScroll}
        style={snaps}
        contentContainerStyle={{ paddingVertical: rowHeight * Math.floor(VISIBLE_ROWS / 2) }}
      >
        <View style={{ height: rows.length * rowHeight }}>
          <SnapRows count={rows.length} height={rowHeight} />
          {rows.slice(top, marked + RENDERED_ROWS + 1).map((text, index) => {
            const row = top + index
            return (
              <Pressable
                key={row}
                tabIndex={-1}
                style={[styles.row, { top: row * rowHeight, height: rowHeight }]}
                onPress={() => scrollToRow(row)}
              >
                <FittingText
                  style={[
                    styles.text,
                    row === marked && styles.marked,
                    hasUnit ? styles.half : styles.whole,
                  ]}
                >
                  {String(text)}
                </FittingText>
              </Pressable>
            )
          })}
        </View>
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { position: 'absolute', left: 0, right: 0, justifyContent: 'center' },
  text: { color: Colors.threeFsColor, fontSize: 17, textAlign: 'center' },
  marked: { color: Colors.oneFsColor, fontSize: 21, fontWeight: '500' },
  whole: { marginHorizontal: 6 },
  half: { width: '50%', textAlign: 'right' },
})
