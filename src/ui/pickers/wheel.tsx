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
  /** Keeps the right half of the wheel free, where the unit is shown. */
  hasUnit?: boolean
  scrollEnabled?: boolean
  /**
   * Called when the user stops the wheel on another row. If the parent doesn't set `selected` to
   * that row, the wheel turns back to `selected`.
   */
  onChange(row: number): void
}

/** Single wheel of a picker, turned by finger, mouse wheel, tap or arrow keys. */
export function Wheel(props: WheelProps) {
  const { rows, selected, rowHeight, label, hasUnit, scrollEnabled, onChange } = props
  const view = useRef<ScrollView>(null)
  const idleTimer = useTimer()
  /**
   * `currentRow` is the row in the middle. `targetRow` is the row to which the wheel scrolls after
   * a tap or a key press.
   */
  const currentRow = useRef<number>(undefined)
  const targetRow = useRef<number>(undefined)
  const latestProps = useRef({ selected, onChange })
  /** Row that was passed to `onChange`, while the parent hasn't updated `selected` yet. */
  const lastReported = useRef<number>(undefined)
  const [marked, setMarked] = useState(selected)
  const last = rows.length - 1
  const within = (row: number) => Math.min(last, Math.max(0, row))

  /** Turns the wheel back to `selected` if the parent hasn't accepted the row passed to `onChange`. */
  function returnToSelected() {
    lastReported.current = undefined
    if (currentRow.current !== latestProps.current.selected)
      scrollToRow(latestProps.current.selected)
  }

  function reportRow(row: number) {
    idleTimer.stop()
    pendingInputs.delete(view)
    // Forget the target row only when the wheel has reached it. On a slow phone the wheel may seem
    // to stop earlier, and further key presses have to count from the target row.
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
      // Start the timer that reports the row now, not at the first scroll event, which is late on a
      // slow phone. This also cancels `returnToSelected`, which uses the same timer.
      idleTimer.start(() => reportRow(targetRow.current ?? row), IDLE_TIME)
    }
    view.current?.scrollTo({ y: row * rowHeight, animated })
  }

  function handleScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    // Ignore the scroll event, for row 0, that browsers fire after the wheel has unmounted.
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
    // `selected` is now the row that this wheel passed to `onChange`. On a slow phone this update
    // is late, and the wheel may have a newer target row: then continue to that row.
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
        scrollEnabled={scrollEnabled}
        // Browsers make every scroll view a tab stop. This one shouldn't be, as the view around it
        // is a tab stop already.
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
