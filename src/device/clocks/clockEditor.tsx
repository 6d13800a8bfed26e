/*
 * Edits one alarm clock as a draft and saves it to the gateway's list. The route decides the mode:
 * with curClock the draft starts from the stored clock, without it from newClock. The time picker
 * changes the draft directly, whereas the weekdays and the sound are changed only when their
 * sheets are confirmed. Saving passes the draft to useEntrySaver, which gets the list adapter from
 * alarmClocksOf.
 */
import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { type ScreenProps } from '@/app/navigation'
import { useEntrySaver } from '@/app/saving/useEntrySaver'
import { lan_str } from '@/i18n'
import {
  ChoiceSheet,
  Colors,
  HeaderButton,
  numbers,
  Page,
  PickerSheet,
  Row,
  RowArrow,
  RowText,
  RowValue,
  Section,
  Space,
  useDraft,
  useFlushedConfirm,
  WeekDays,
  ZMScrollPickView,
  type ChoiceSheetControl,
  type ModalControl,
} from '@/ui'

import { showRequestFailed } from '../commands'

import { alarmClocksOf, daysText, newClock, readClock, sounds } from './clocks'

/**
 * Both columns start at 0, so a row's index is also its value: rows [7, 5] means 07:05.
 */
const day = [numbers(0, 23), numbers(0, 59)]

/** Page to create or edit an alarm clock: time, weekdays and sound. */
export function AlarmClockEditor({ route }: ScreenProps<'Device_Mini_ClockAdd'>) {
  const { devId, epNum, svcId, curClock } = route.params
  const {
    draft: form,
    edit,
    isEdited,
  } = useDraft(() => (curClock ? readClock(curClock) : newClock))
  const daySheet = useRef<ModalControl>(null)
  const soundSheet = useRef<ChoiceSheetControl>(null)
  // Separate from form.days, so that ticks in an open sheet don't reach the draft before the user
  // confirms them.
  const [chosenDays, setChosenDays] = useState<number[]>([])
  const { save, isSaving } = useEntrySaver({
    list: alarmClocksOf({ devId, epNum, svcId }),
    stored: curClock,
    isEdited,
    tell: showRequestFailed,
  })
  // Saving also switches the alarm clock on.
  const saveSettled = useFlushedConfirm(() => void save({ ...form, enable: '1' }))

  function askDays() {
    // Starts again from the draft each time, or ticks from a sheet that was closed without
    // confirming would reappear.
    setChosenDays(form.days)
    daySheet.current?.open()
  }
  const askSound = () =>
    soundSheet.current?.open({
      title: lan_str('device_ykmy_doorbell'),
      choices: sounds.map(([code, name]) => ({ code, name: lan_str(name) })),
      current: form.sound,
      onConfirm: (sound) => edit({ sound }),
    })
  // Undefined if the stored sound isn't in sounds. The row then shows no name, but the draft keeps
  // the code until the user chooses another sound.
  const soundName = sounds.find(([code]) => code === form.sound)?.[1]

  // The picker reports one column at a time, so its handler keeps the other one: with rows [7, 5],
  // row 30 in column 1 gives [7, 30].
  return (
    <Page
      title={lan_str(curClock ? 'device_edit_lock' : 'device_add_lock')}
      headerEnd={
        <HeaderButton label={lan_str('mine_save')} disabled={isSaving} onPress={saveSettled} />
      }
    >
      <View style={styles.clock}>
        <ZMScrollPickView
          dataArray={day}
          selectValue={form.rows}
          units={[lan_str('message_hour'), lan_str('smart_add_chose_min')]}
          onChanged={({ col, row }) =>
            edit(({ rows }) => ({ rows: col === 0 ? [row, rows[1]] : [rows[0], row] }))
          }
        />
      </View>
      <Section>
        <Row onPress={askDays}>
          <RowText>{lan_str('smart_repeat')}</RowText>
          <RowValue>{daysText(form.days) || lan_str('device_time_never')}</RowValue>
          <RowArrow />
        </Row>
        <Row onPress={askSound}>
          <RowText>{lan_str('device_ykmy_doorbell')}</RowText>
          <RowValue>{soundName && lan_str(soundName)}</RowValue>
          <RowArrow />
        </Row>
      </Section>
      <PickerSheet
        needScroll
        ref={daySheet}
        title={lan_str('smart_repeat')}
        onConfirm={() => edit({ days: chosenDays })}
      >
        <WeekDays chosen={chosenDays} onChange={setChosenDays} />
      </PickerSheet>
      <ChoiceSheet ref={soundSheet} />
    </Page>
  )
}

const styles = StyleSheet.create({
  clock: { paddingVertical: Space.l, backgroundColor: Colors.white },
})
