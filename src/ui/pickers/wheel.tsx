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
/** Number of rows rendered above and below the middle one: enough for a fast fling. */
const RENDERED_ROWS = 20
/** Time (ms) without scrolling after which the wheel counts as stopped. */
const IDLE_TIME = 110

const steps: Record<string, number> = {
  ArrowUp: -1,
  ArrowDown: 1,
  PageUp: -5,
  PageDown: 5,
  Home: -Infinity,
  End: Infinity,
}

/** CSS snap points for browsers; phones use `snapToInterval`. */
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
  /** Keeps the half beside the rows free for their unit. */
  hasUnit?: boolean
  /**
   * Called when the user stops the wheel on another row. If the parent doesn't set `selected` to
   * that row, the wheel turns back.
   */
  onChange(row: number): void
}

/** Single wheel of a picker, turned by finger, mouse wheel, tap or arrow keys. */
export function Wheel({ rows, selected, rowHeight, label, hasUnit, onChange }: WheelProps) {
  const view = useRef<ScrollView>(null)
  const idleTimer = useTimer()
  /** The row in the middle, and the one to which a key press or tap is scrolling. */
  const currentRow = useRef<number>(undefined)
  const targetRow = useRef<number>(undefined)
  const latestProps = useRef({ selected, onChange })
  /** Last row passed to `onChange`, until `selected` is updated. */
  const lastReported = useRef<number>(undefined)
  const [marked, setMarked] = useState(selected)
  const last = rows.length - 1
  const within = (row: number) => Math.min(last, Math.max(0, row))

  /** Returns to `selected`, as the parent may not have accepted the row from `onChange`. */
  function returnToSelected() {
    lastReported.current = undefined
    if (currentRow.current !== latestProps.current.selected)
      scrollToRow(latestProps.current.selected)
  }

  function reportRow(row: number) {
    idleTimer.stop()
    pendingInputs.delete(view)
    // On a slow phone the wheel may seem to stop before it reaches the target row: keep the target
    // then, so that further key presses count from it.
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
      // A slow phone sends its first scroll event late, so start the timer that reports the row
      // already here. This also cancels the timer that would turn the wheel back.
      idleTimer.start(() => reportRow(targetRow.current ?? row), IDLE_TIME)
    }
    view.current?.scrollTo({ y: row * rowHeight, animated })
  }

  function handleScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    // Browsers fire a last scroll event, for row 0, after the wheel has unmounted.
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
    // `selected` is a row from this wheel's own `onChange`. On a slow phone the update comes late:
    // if the wheel has a newer target row by then, continue to that row.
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
        // Browsers make every scroll view a tab stop; here the wheel around it is one already.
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
