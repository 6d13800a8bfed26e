import { useImperativeHandle, useRef, useState, type Ref } from 'react'

import { lan_str } from '@/i18n'
import { PickerSheet, ZMScrollPickView, type ModalControl } from '@/ui'

import {
  momentOf,
  readMoment,
  withWheelTurned,
  wheelsFor,
  writeMoment,
  type YearMoment,
} from './yearMoment'

interface Question {
  title: string
  /** Current value, such as "03-29 02:00:00". If it is empty, the picker opens with the current time. */
  start: string
  onConfirm(moment: string): void
}

export interface MonthDayPickerControl {
  open(question: Question): void
}

/** Picker for a date and time that recurs every year. */
export function MonthDayPicker({ ref }: { ref: Ref<MonthDayPickerControl> }) {
  const sheet = useRef<ModalControl>(null)
  const [question, setQuestion] = useState<Question>()
  const [year, setYear] = useState(0)
  const [moment, setMoment] = useState<YearMoment>([1, 1, 0, 0])
  useImperativeHandle(ref, () => ({
    open(asked) {
      const now = new Date()
      setQuestion(asked)
      setYear(now.getFullYear())
      setMoment(readMoment(asked.start) ?? momentOf(now))
      sheet.current?.open()
    },
  }))

  const wheels = wheelsFor(moment, year)
  return (
    <PickerSheet
      ref={sheet}
      title={question?.title ?? ''}
      onConfirm={() => question?.onConfirm(writeMoment(moment))}
    >
      <ZMScrollPickView
        dataArray={wheels}
        selectValue={moment.map((value, col) => wheels[col]!.indexOf(value))}
        units={[
          lan_str('smart_month'),
          lan_str('smart_time_day'),
          lan_str('message_hour'),
          lan_str('message_minute'),
        ]}
        onChanged={({ col, row }) => setMoment((last) => withWheelTurned(last, col, row, year))}
      />
    </PickerSheet>
  )
}
