/*
 * Lets the user choose a start time, an end time and weekdays, and passes them on as a
 * `TimeCondition`. The parent calls `pickOpen`, which turns a stored condition into wheel rows and
 * day numbers; `confirm` turns them back. Between the two, the wheels and `WeekDays` change only
 * this component's state, so the parent sees nothing until the user confirms.
 */
import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import { StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'

import { Colors } from '../colors'
import { useFrame } from '../frame'
import { UI } from '../overlays'
import { type ModalControl } from '../sheets'
import { TabPagerView } from '../tabPager'
import { Text } from '../text'

import { readCondition, writeCondition, type TimeCondition } from './effectiveTime'
import { numbers, withWheelRow } from './numbers'
import { PickerSheet } from './pickerSheet'
import { ZMScrollPickView } from './scrollPickView'
import { WeekDays } from './weekDays'

/**
 * Hours and minutes, used by both the start and the end wheels. A row's index equals its number.
 */
const wheels = [numbers(0, 23), numbers(0, 59)]

export interface EffectiveTimePickerControl {
  pickOpen(item?: { curEffectDate?: Partial<TimeCondition> }): void
}

interface EffectiveTimePickerProps {
  ref?: Ref<EffectiveTimePickerControl>
  selectDateFun(condition: TimeCondition): void
}

/** Sheet that sets a time window and the weekdays on which it repeats. */
export function EffectiveTimePicker({ ref, selectDateFun }: EffectiveTimePickerProps) {
  const sheet = useRef<ModalControl>(null)
  const { width } = useFrame()
  const [start, setStart] = useState([0, 0])
  const [end, setEnd] = useState([0, 1])
  // Selected weekdays, counted from Monday (0). Their order doesn't matter, as `writeCondition`
  // only checks which days are included.
  const [chosen, setChosen] = useState<number[]>([])

  useImperativeHandle(ref, () => ({
    pickOpen(item) {
      // `undefined` without a condition, or with one that doesn't repeat on weekdays; the wheels
      // and days then stay as they are. A weekly condition with no selected day still loads, with
      // an empty list.
      const loaded = readCondition(item?.curEffectDate)
      if (loaded) {
        setStart(loaded.start)
        setEnd(loaded.end)
        setChosen(loaded.days)
      }
      sheet.current?.open()
    },
  }))

  // Returns false, without calling `selectDateFun`, if no weekday is selected: the condition would
  // otherwise have "0" for all seven days and never apply.
  function confirm() {
    if (!chosen.length) {
      UI.Toast(lan_str('smart_least_one_day'), 3000, false, 'bottom')
      return false
    }
    // The end may be earlier than the start, so the order isn't checked. Start [22, 0], end [6,
    // 30] and days [0, 4] give "22:00", "06:30" and "1:0:0:0:1:0:0": Monday and Friday nights.
    // With all seven days the type becomes the daily one.
    selectDateFun(writeCondition({ start, end, days: chosen }))
    return true
  }

  // Both pairs of wheels have the same units, so their `labels` put "start" or "end" in front to
  // tell them apart.
  const units = [lan_str('message_hour'), lan_str('smart_add_chose_min')]
  return (
    <PickerSheet
      needScroll
      ref={sheet}
      title={lan_str('smart_effective_time')}
      cancelable={false}
      onConfirm={confirm}
    >
      <View style={styles.row}>
        <Text style={styles.label}>{lan_str('smart_start')}</Text>
        <Text style={styles.label}>{lan_str('smart_end')}</Text>
      </View>
      <View style={styles.row}>
        <ZMScrollPickView
          style={styles.half}
          dataArray={wheels}
          units={units}
          labels={units.map((unit) => `${lan_str('smart_start')} ${unit}`)}
          selectValue={start}
          onChanged={(change) => setStart(withWheelRow(change))}
        />
        <ZMScrollPickView
          style={styles.half}
          dataArray={wheels}
          units={units}
          labels={units.map((unit) => `${lan_str('smart_end')} ${unit}`)}
          selectValue={end}
          onChanged={(change) => setEnd(withWheelRow(change))}
        />
      </View>
      <TabPagerView
        titles={[lan_str('smart_repeat')]}
        width={width}
        tabHeight={40}
        tabBarActiveTextColor={Colors.greenText}
        tabBarInactiveTextColor={Colors.twoFsColor}
        selectItem={() => undefined}
      >
        <WeekDays chosen={chosen} onChange={setChosen} />
      </TabPagerView>
    </PickerSheet>
  )
}

/**
 * `label` and `half` both take equal shares of their row, which keeps each heading centred above
 * its wheels.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  label: { flex: 1, paddingVertical: 6, color: Colors.threeFsColor, textAlign: 'center' },
  half: { flex: 1 },
})
