import { useImperativeHandle, useRef, useState, type Ref } from 'react'

import { lan_str } from '@/i18n'
import { numbers, PickerSheet, withWheelRow, ZMScrollPickView, type ModalControl } from '@/ui'

const tens = numbers(0, 50, 10)

/**
 * Options for the seconds: multiples of ten, and the current value, which may be any number if it
 * wasn't set with this picker.
 */
const secondsWith = (present: number) => [...new Set([...tens, present % 60])].sort((a, b) => a - b)

export interface TimeSheetControl {
  open(seconds: number): void
}

interface TimeSheetProps {
  ref: Ref<TimeSheetControl>
  onSave(seconds: number): void
}

/** Picker for the duration of a fade, up to almost six hours. */
export function TimeSheet({ ref, onSave }: TimeSheetProps) {
  const sheet = useRef<ModalControl>(null)
  const [rows, setRows] = useState([0, 0, 0])
  const [choices, setChoices] = useState(tens)
  useImperativeHandle(ref, () => ({
    open(seconds) {
      const offered = secondsWith(seconds)
      setChoices(offered)
      setRows([
        Math.floor(seconds / 3600),
        Math.floor(seconds / 60) % 60,
        offered.indexOf(seconds % 60),
      ])
      sheet.current?.open()
    },
  }))

  return (
    <PickerSheet
      ref={sheet}
      title={lan_str('device_0_10v_mode_add_time_2')}
      onConfirm={() => {
        const [hours = 0, minutes = 0, secondsIndex = 0] = rows
        onSave(3600 * hours + 60 * minutes + choices[secondsIndex]!)
      }}
    >
      <ZMScrollPickView
        dataArray={[numbers(0, 5), numbers(0, 59), choices]}
        selectValue={rows}
        units={[lan_str('message_hour'), lan_str('message_minute'), lan_str('device_second')]}
        onChanged={(change) => setRows(withWheelRow(change))}
      />
    </PickerSheet>
  )
}
