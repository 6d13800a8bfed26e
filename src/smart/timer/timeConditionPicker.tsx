/*
 * Lets the user edit one timer condition as a form in a sheet and hands the finished condition
 * back. The owner opens it through `pickOpen`, which turns the condition into form state; the
 * controls then each change a part of that state. Confirming, or following the link to choose a
 * city, converts the form back and passes the result to `selectDate`. A form without a day for the
 * selected mode converts to undefined, so `selectDate` gets complete conditions only. The state
 * belongs to this component, not to the open sheet, so it outlasts closing.
 */
import { type TimeCondition } from '@/app/tasks/types'
import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { NavigationService } from '@/app/navigation'
import { useAppSelector, useIsLoaded } from '@/app/store'
import { useHouseDay } from '@/device'
import { lan_str, type TextKey } from '@/i18n'
import {
  Calendar,
  Chip,
  Chips,
  Link,
  movedDay,
  numbers,
  PickerSheet,
  Segments,
  Space,
  withWheelRow,
  UI,
  WeekDays,
  ZMScrollPickView,
  type ModalControl,
} from '@/ui'

import {
  emptyTimerForm,
  offsets,
  offsetText,
  toTimerForm,
  toTimeCondition,
  type TimerForm,
} from './timerForm'

/**
 * The index of a label is the value of `by`: 0 the clock, 1 sunrise, 2 sunset. Another order would
 * change what a choice means.
 */
const kinds: TextKey[] = ['smart_sun_today', 'smart_sun_up', 'smart_sun_down']
/**
 * Index 1 means once, which is why `Number(isOnce)` below gives the chosen segment.
 */
const repeats: TextKey[] = ['smart_repeat', 'smart_only_once']
const clock = [numbers(0, 23), numbers(0, 59)]

export interface TimeConditionPickerControl {
  pickOpen(condition: TimeCondition): void
}

interface TimeConditionPickerProps {
  ref: Ref<TimeConditionPickerControl>
  selectDate(condition: TimeCondition): void
}

/**
 * Sheet to select when a timer runs: at a time of day or relative to sunrise or sunset, on weekdays
 * or once.
 */
export function TimeConditionPicker({ ref, selectDate }: TimeConditionPickerProps) {
  const sheet = useRef<ModalControl>(null)
  const today = useHouseDay()
  const [form, setForm] = useState<TimerForm>(emptyTimerForm)
  const { by, sun, isOnce, days, date } = form
  // Merges into the latest state rather than the rendered one, so that two changes before the next
  // render both last.
  const change = (part: Partial<TimerForm>) => setForm((last) => ({ ...last, ...part }))

  const cityName = useAppSelector(({ appState }) => appState.cityName)
  const lacksCity = useIsLoaded(!!cityName) && !cityName

  // Clears the weekdays, as the form holds either a date or weekdays. The handler of `WeekDays`
  // below does the reverse.
  const choose = (day: string) => change({ date: day, days: [] })

  // Without a dependency list the handle is renewed after each render, so `pickOpen` compares with
  // the current `today`.
  useImperativeHandle(ref, () => ({
    pickOpen(condition) {
      setForm((last) => {
        // `last` supplies what the condition lacks: one with a clock time leaves the sun offsets
        // as they were. The dates are compared as text, which is right for zero-padded dates with
        // the year first: '2027-02-28' < '2027-03-01'.
        const read = toTimerForm(condition, last)
        // Replaces a past date by today: a timer that runs once can't be set to a day that is over.
        return read.date && read.date < today ? { ...read, date: today } : read
      })
      sheet.current?.open()
    },
  }))

  // Refuses a form whose mode has no day. After a switch from chosen weekdays to once, for
  // example, `date` is still undefined, so the toast appears even though `days` is filled.
  function confirm() {
    const condition = toTimeCondition(form)
    if (condition) return selectDate(condition)
    UI.Toast(lan_str('smart_least_one_day'), 1000, true, 'bottom')
    return false
  }

  // Hands over a complete condition before leaving for the city screen, so that the selection
  // isn't lost. An incomplete one is dropped without a toast, as the user isn't confirming here.
  function chooseCity() {
    const condition = toTimeCondition(form)
    if (condition) selectDate(condition)
    sheet.current?.close()
    NavigationService.navigate('House_Weather_Country')
  }

  // Clock, sunrise and sunset wheels have different keys, so a switch mounts a new wheel instead
  // of reusing the position of the old one. For the sun, the form stores the row, not the minutes:
  // row 5 of `offsets` is -30 and row 7 is 0. Switching between repeating and once leaves `days`
  // and `date` alone, so switching back finds the earlier selection.
  return (
    <PickerSheet
      needScroll
      ref={sheet}
      title={lan_str('smart_time_condition_2')}
      onConfirm={confirm}
    >
      <Segments
        labels={kinds.map((key) => lan_str(key))}
        chosen={by}
        onChoose={(kind) => change({ by: kind as TimerForm['by'] })}
      />
      {by > 0 && lacksCity && (
        <View style={styles.city}>
          <Link label={lan_str('smart_sun_no_city')} onPress={chooseCity} />
        </View>
      )}
      {by ? (
        <ZMScrollPickView
          key={by}
          dataArray={[offsets.map((offset) => offsetText(by === 1 ? '1' : '2', offset))]}
          selectValue={[sun[by]]}
          onChanged={({ row }) => change({ sun: { ...sun, [by]: row } })}
        />
      ) : (
        <ZMScrollPickView
          key="clock"
          dataArray={clock}
          selectValue={form.clock}
          units={[lan_str('message_hour'), lan_str('smart_add_chose_min')]}
          onChanged={(turn) =>
            setForm((last) => ({ ...last, clock: withWheelRow(turn)(last.clock) }))
          }
        />
      )}
      <Segments
        labels={repeats.map((key) => lan_str(key))}
        chosen={Number(isOnce)}
        onChoose={(page) => change({ isOnce: page === 1 })}
      />
      <ScrollView nestedScrollEnabled style={styles.days} bounces={false}>
        {!isOnce ? (
          <WeekDays
            chosen={days}
            onChange={(chosen) => change({ days: chosen, date: undefined })}
          />
        ) : (
          <>
            <Chips style={styles.today}>
              <Chip
                label={lan_str('smart_today')}
                isChosen={date === today}
                onPress={() => choose(today)}
              />
            </Chips>
            <Calendar
              // React key: changes when "today" is selected, so that the calendar is mounted again
              // and shows the current month.
              key={String(date === today)}
              chosen={date}
              first={today}
              last={movedDay(today, { months: 12 })}
              onChoose={choose}
            />
          </>
        )}
      </ScrollView>
      <View style={styles.foot} />
    </PickerSheet>
  )
}

/**
 * `days` has the same height for the weekdays and the calendar, so switching between them doesn't
 * move what is around it.
 */
const styles = StyleSheet.create({
  city: { paddingHorizontal: Space.l },
  days: { height: 340, flexShrink: 1 },
  today: { paddingHorizontal: Space.l, paddingTop: Space.s },
  foot: { height: Space.s },
})
