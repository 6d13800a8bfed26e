import { useImperativeHandle, useRef, useState, type Ref } from 'react'

import { lan_str } from '@/i18n'
import { numbers, PickerSheet, ZMScrollPickView, type ModalControl } from '@/ui'

const wheels = [numbers(0, 5), numbers(0, 59), numbers(0, 50, 10)]

export interface TimeSheetControl {
  open(seconds: number): void
}

interface TimeSheetProps {
  ref: Ref<TimeSheetControl>
  onSave(seconds: number): void
}

/** How long a fade takes, up to almost six hours. */
export function TimeSheet({ ref, onSave }: TimeSheetProps) {
  const sheet = useRef<ModalControl>(null)
  const [rows, setRows] = useState([0, 0, 0])
  useImperativeHandle(ref, () => ({
    open(seconds) {
      setRows([
        Math.floor(seconds / 3600),
        Math.floor(seconds / 60) % 60,
        Math.floor((seconds % 60) / 10),
      ])
      sheet.current?.open()
    },
  }))

  return (
    <PickerSheet
      ref={sheet}
      title={lan_str('device_0_10v_mode_add_time_2')}
      onConfirm={() => {
        const [hours = 0, minutes = 0, tens = 0] = rows
        onSave(3600 * hours + 60 * minutes + 10 * tens)
      }}
    >
      <ZMScrollPickView
        dataArray={wheels}
        selectValue={rows}
        units={[lan_str('message_hour'), lan_str('message_minute'), lan_str('device_second')]}
        onChanged={({ col, row }) =>
          setRows((old) => old.map((value, index) => (index === col ? row : value)))
        }
      />
    </PickerSheet>
  )
}
