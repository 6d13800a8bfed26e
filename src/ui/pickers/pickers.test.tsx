/*
 * Tests the wheels alone and inside their sheets, and the conversion of time conditions. Turning a
 * wheel is simulated by a scroll event, which only starts the wheel's idle timer. A test then
 * either confirms at once, to check that the pending row is taken, or advances fake timers by 110
 * ms, the idle time of the wheel. Tests with fake timers restore the real ones at their end.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { createRef, type ReactNode } from 'react'
import { ScrollView, type ScrollViewProps } from 'react-native'

import {
  DelayTimePicker,
  Frame,
  OverlayHost,
  WheelSheet,
  ZMScrollPickView,
  type DelayTimePickerControl,
  type WheelSheetControl,
} from '@/ui'

import { readCondition, writeCondition } from './effectiveTime'
import { numbers } from './numbers'

/**
 * Has to equal the default row height of `ZMScrollPickView`. The wheel divides the scroll offset
 * by that height, so with another value `turn` would land on the wrong row.
 */
const ROW = 35

/**
 * The pickers with sheets are rendered inside `Frame` and `OverlayHost`; tests of a bare wheel
 * call `render` directly.
 */
const show = (picker: ReactNode) =>
  render(
    <Frame>
      <OverlayHost>{picker}</OverlayHost>
    </Frame>,
  )

/**
 * Gives the text of the middle row of each wheel, not its index.
 */
const shown = () => screen.getAllByRole('spinbutton').map((wheel) => wheel.props['aria-valuetext'])
/**
 * `wheel` counts the scroll views on the screen, `row` is an index from 0. Turning to row 8 sends
 * the offset 8 * 35 = 280. Nothing is reported to the parent yet.
 */
const turn = (wheel: number, row: number) =>
  fireEvent.scroll(screen.UNSAFE_getAllByType(ScrollView)[wheel]!, {
    nativeEvent: { contentOffset: { x: 0, y: row * ROW } },
  })
const confirm = () => fireEvent.press(screen.getByLabelText('Yes'))

// Runs with real timers and confirms right after the turns, so the idle timers haven't fired and
// both rows are still pending.
test('the picker opens at the current delay; confirming while a wheel turns takes the row in the middle', () => {
  const picker = createRef<DelayTimePickerControl>()
  const select = jest.fn()
  show(<DelayTimePicker ref={picker} selectDateFun={select} />)
  // Both fields describe the same delay: 5 * 60 + 30 = 330.
  act(() => picker.current?.pickOpen({ value: '05:30', delayTime: '330' }))
  expect(shown()).toEqual(['5', '30'])

  turn(0, 712)
  turn(1, 8)
  confirm()
  // 712 * 60 + 8 = 42720 + 8 = 42728. The minutes are padded to two digits, and the values given
  // to `pickOpen` come back as the old ones.
  expect(select).toHaveBeenCalledWith({
    cellGroup: 'delay',
    value: '712:08',
    delayTime: String(712 * 60 + 8),
    oldValue: '05:30',
    oldDelayTime: '330',
  })
})

test('an unmounted wheel calls no handler', () => {
  jest.useFakeTimers()
  const change = jest.fn()
  // Row 2 is selected, so the scroll to offset 0 below would count as a change to row 0 if the
  // wheel handled it.
  const { unmount } = render(
    <ZMScrollPickView dataArray={[[0, 1, 2]]} selectValue={[2]} onChanged={change} />,
  )
  // Taken before `unmount`, as the scroll view can't be found afterwards.
  const { onScroll } = screen.UNSAFE_getByType(ScrollView).props as ScrollViewProps
  unmount()
  // The wheel's ref is null by now, which makes the handler return before it starts a timer.
  // Running all timers then proves that none was left behind.
  onScroll?.({ nativeEvent: { contentOffset: { x: 0, y: 0 } } } as never)
  jest.runAllTimers()
  expect(change).not.toHaveBeenCalled()
  jest.useRealTimers()
})

// The wheel reports row 23 and is already at row 31 when the parent's update to 23 arrives. That
// update must not pull the wheel back, while a value that the wheel didn't report must move it.
test('a wheel that is turned further is not reset by its own earlier change', () => {
  jest.useFakeTimers()
  const rows = [[...Array(60).keys()]]
  const wheel = (row: number) => <ZMScrollPickView dataArray={rows} selectValue={[row]} />
  const { rerender } = render(wheel(0))
  const { scrollTo } = screen.UNSAFE_getByType(ScrollView).instance as ScrollView
  turn(0, 23)
  // Exactly the idle time: row 23 is reported now, and the wheel starts waiting for the parent to
  // accept it.
  act(() => jest.advanceTimersByTime(110))
  turn(0, 31)
  // Drops the call that placed the wheel at its first row on opening, so that only later calls
  // count.
  jest.mocked(scrollTo).mockClear()
  rerender(wheel(23))
  expect(scrollTo).not.toHaveBeenCalled()
  // Row 40 doesn't come from the wheel, so it scrolls there, to 40 * 35 = 1400, with an animation.
  rerender(wheel(40))
  expect(scrollTo).toHaveBeenCalledWith({ y: 40 * ROW, animated: true })
  jest.useRealTimers()
})

// The parent never updates `selectValue` here, so the wheel would turn back to row 0 after another
// 110 ms. The new key presses cancel that and count on from row 14: 14 + 7 = 21.
test('key presses add up while a slow phone reports a stop on the way', () => {
  jest.useFakeTimers()
  const change = jest.fn()
  render(<ZMScrollPickView dataArray={[numbers(0, 23)]} selectValue={[0]} onChanged={change} />)
  const press = (times: number) => {
    for (let left = times; left > 0; left--)
      fireEvent(screen.getByRole('spinbutton'), 'accessibilityAction', {
        nativeEvent: { actionName: 'increment' },
      })
  }
  press(14)
  // Only the first 14 steps are followed by a scroll event. The later 7 are reported from the
  // target row alone, as on a phone whose scroll events are late.
  turn(0, 14)
  act(() => jest.advanceTimersByTime(110))
  press(7)
  act(() => jest.advanceTimersByTime(110))
  expect(change.mock.calls).toEqual([[{ col: 0, row: 14 }], [{ col: 0, row: 21 }]])
  jest.useRealTimers()
})

// Uses one sheet for two questions. The first opens at 17, which has index 1, and is confirmed
// without a turn. The second has no `start` and so opens at index 0, not at the index left by the
// first.
test('a wheel sheet serves numbers and texts', () => {
  const sheet = createRef<WheelSheetControl>()
  const onConfirm = jest.fn()
  show(<WheelSheet ref={sheet} />)
  act(() => sheet.current?.open({ title: 'Warmth', rows: [16, 17, 18], start: 17, onConfirm }))
  expect(shown()).toEqual(['17'])
  confirm()
  act(() => sheet.current?.open({ title: 'Mode', rows: ['Heat', 'Cool'], onConfirm }))
  expect(shown()).toEqual(['Heat'])
  turn(0, 1)
  confirm()
  expect(onConfirm.mock.calls).toEqual([
    [17, 1],
    ['Cool', 1],
  ])
})

// Days count from Monday (0), and `selectWeek` has one flag per day in the same order, so Sunday
// (6) is the last flag. All seven days give type 2 with `intervalDay`; the other selections here
// give type 3 with `intervalWeek`.
test.each([
  ['all days', [6, 5, 4, 3, 2, 1, 0], { type: 2, selectWeek: '1:1:1:1:1:1:1', intervalDay: 0 }],
  ['Sunday', [6], { type: 3, selectWeek: '0:0:0:0:0:0:1', intervalWeek: 0 }],
  ['Monday and Tuesday', [1, 0], { type: 3, selectWeek: '1:1:0:0:0:0:0', intervalWeek: 0 }],
])('a time condition for %s is written and read back', (_, days, fields) => {
  // The end lies before the start on the clock, and both times have to be kept as they are.
  const chosen = { start: [9, 5], end: [7, 0], days }
  // Months count from 0 in `Date`, so 2 is March.
  const written = writeCondition(chosen, new Date(2025, 2, 4))
  expect(written).toEqual({
    ...fields,
    startTime: '09:05',
    deadTime: '07:00',
    startDate: '2025-03-04',
  })
  // Reading returns the days in ascending order whatever order they were chosen in, and `toEqual`
  // compares the order too.
  expect(readCondition(written)).toEqual({ ...chosen, days: days.toSorted() })
})
