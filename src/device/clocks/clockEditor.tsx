import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { askDevice, NO_ANSWER, readAttributes } from '@/app/gateway/requests'
import { useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { listOf } from '@/app/store/values'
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
  useBusy,
  useSettled,
  WeekDays,
  ZMScrollPickView,
  type ChoiceSheetControl,
  type ModalControl,
} from '@/ui'

import { tellTimeout } from '../commands'

import {
  daysText,
  isSameClock,
  newClock,
  readClock,
  sounds,
  writeClock,
  type AlarmClock,
  type ClockForm,
} from './clocks'

const day = [numbers(0, 23), numbers(0, 59)]

/** When a clock rings, on which days, and how it sounds. */
export function ClockEditor({ route, navigation }: ScreenProps<'Device_Mini_ClockAdd'>) {
  const { devId, epNum, svcId, curClock } = route.params
  const [form, setForm] = useState(() => (curClock ? readClock(curClock) : newClock))
  const [isBusy, run] = useBusy()
  const whenOnTop = useWhenOnTop()
  const daySheet = useRef<ModalControl>(null)
  const soundSheet = useRef<ChoiceSheetControl>(null)
  const [chosenDays, setChosenDays] = useState<number[]>([])
  const change = (part: Partial<ClockForm>) => setForm((last) => ({ ...last, ...part }))

  async function send() {
    const place = { endpoint: epNum, svcId }
    const clock = writeClock(form, devId)
    const command = curClock
      ? { cmdId: '3', cmdValue: { ...clock, id: curClock.id } }
      : { cmdId: '2', cmdValue: clock }
    const [{ status }] = await askDevice(devId, { ...place, ...command })
    if (status !== NO_ANSWER) return status === 0
    // It may have been taken all the same, and must not be there twice.
    const [clocks] = await readAttributes(devId, { ...place, attrId: '2' })
    return listOf<AlarmClock>(clocks.attrValue).some((one) => isSameClock(one, command.cmdValue))
  }
  const save = useSettled(
    () =>
      void run(async () => {
        if (await send()) whenOnTop(navigation.goBack)
        else tellTimeout()
      }),
  )

  function askDays() {
    setChosenDays(form.days)
    daySheet.current?.open()
  }
  const askSound = () =>
    soundSheet.current?.open({
      title: lan_str('device_ykmy_doorbell'),
      choices: sounds.map(([code, name]) => ({ code, name: lan_str(name) })),
      current: form.sound,
      onConfirm: (sound) => change({ sound }),
    })
  const soundName = sounds.find(([code]) => code === form.sound)?.[1]

  return (
    <Page
      title={lan_str(curClock ? 'device_edit_lock' : 'device_add_lock')}
      end={<HeaderButton label={lan_str('mine_save')} disabled={isBusy} onPress={save} />}
    >
      <View style={styles.clock}>
        <ZMScrollPickView
          dataArray={day}
          selectValue={form.rows}
          units={[lan_str('message_hour'), lan_str('smart_add_chose_min')]}
          onChanged={({ col, row }) =>
            setForm((last) => ({
              ...last,
              rows: col === 0 ? [row, last.rows[1]] : [last.rows[0], row],
            }))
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
        ref={daySheet}
        title={lan_str('smart_repeat')}
        onConfirm={() => change({ days: chosenDays })}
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
