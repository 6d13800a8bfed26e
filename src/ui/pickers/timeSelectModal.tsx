/*
 * Lets the user select a time of day on an hour wheel and a minute wheel. `pickOpen` turns the
 * text into two row indices and opens the sheet, the wheels update these indices, and a confirm
 * turns them back into text for `selectDateFun`.
 */
import { useImperativeHandle, useRef, useState, type Ref } from 'react'

import { lan_str } from '@/i18n'

import { type ModalControl } from '../sheets'

import { clockRows, clockText, numbers, withWheelRow } from './numbers'
import { PickerSheet, type PickerSheetProps } from './pickerSheet'
import { ZMScrollPickView } from './scrollPickView'

/**
 * Both ranges start at 0, so the index of a row is also its hour or minute, and `rows` can be
 * passed to `clockText` directly.
 */
const wheels = [numbers(0, 23), numbers(0, 59)]

export interface TimeSelectControl {
  /** Opens the sheet at a time such as "07:05". Without `time` the wheels stay as they were. */
  pickOpen(time?: string): void
}

export interface TimeSelectModalProps extends Pick<PickerSheetProps, 'removal'> {
  ref?: Ref<TimeSelectControl>
  titleText: string
  selectDateFun(chosen: { startTime: string }): void
}

export function TimeSelectModal({ ref, titleText, selectDateFun, ...rest }: TimeSelectModalProps) {
  const sheet = useRef<ModalControl>(null)
  // Hour and minute. They outlive the closing of the sheet, so rows that were reported before a
  // cancel are still there at the next `pickOpen` without a time.
  const [rows, setRows] = useState([0, 0])
  useImperativeHandle(ref, () => ({
    pickOpen(time) {
      // An empty string counts as no time, too.
      if (time) setRows(clockRows(time))
      sheet.current?.open()
    },
  }))

  return (
    <PickerSheet
      {...rest}
      ref={sheet}
      title={titleText}
      onConfirm={() => selectDateFun({ startTime: clockText(rows) })}
    >
      <ZMScrollPickView
        dataArray={wheels}
        selectValue={rows}
        units={[lan_str('message_hour'), lan_str('message_minute')]}
        onChanged={(change) => setRows(withWheelRow(change))}
      />
    </PickerSheet>
  )
}
