/*
 * Lets the user set a delay in minutes and seconds on two wheels. The parent calls `pickOpen` with
 * the current delay, which fills the wheels; confirming hands back the new delay together with the
 * old one.
 */
import { useImperativeHandle, useRef, useState, type Ref } from 'react'

import { lan_str } from '@/i18n'

import { type ModalControl } from '../sheets'

import { clockRows, clockText, numbers, withWheelRow } from './numbers'
import { PickerSheet } from './pickerSheet'
import { ZMScrollPickView } from './scrollPickView'

/**
 * Both ranges start at 0 in steps of 1, so a row's index equals its number. The longest delay is
 * 720 * 60 + 59 = 43259 seconds.
 */
const wheels = [numbers(0, 720), numbers(0, 59)]

/** Delay of a group of actions: `value` is "minutes:seconds", `delayTime` the total in seconds. */
export interface Delay {
  value: string
  delayTime: string
}

export interface ChosenDelay extends Delay {
  cellGroup: 'delay'
  oldValue: string
  oldDelayTime: string
}

export interface DelayTimePickerControl {
  pickOpen(row: Delay): void
}

interface DelayTimePickerProps {
  ref?: Ref<DelayTimePickerControl>
  selectDateFun(delay: ChosenDelay): void
}

/** Sheet to select the delay of a group of actions. It opens at the current delay. */
export function DelayTimePicker({ ref, selectDateFun }: DelayTimePickerProps) {
  const sheet = useRef<ModalControl>(null)
  const [old, setOld] = useState<Delay>({ value: '', delayTime: '' })
  const [delays, setDelays] = useState([0, 0])

  useImperativeHandle(ref, () => ({
    pickOpen(row) {
      // Keeps the row as it came, for `confirm` to return. The wheels start from `value` alone:
      // "05:30" gives [5, 30], and missing or unreadable parts become 0.
      setOld(row)
      setDelays(clockRows(row.value))
      sheet.current?.open()
    },
  }))

  // Wheels at [2, 5] give the value "02:05" and the `delayTime` "125".
  function confirm() {
    const [minutes = 0, seconds = 0] = delays
    selectDateFun({
      cellGroup: 'delay',
      value: clockText(delays),
      delayTime: String(60 * minutes + seconds),
      oldValue: old.value,
      oldDelayTime: old.delayTime,
    })
  }

  // `withWheelRow` makes a state updater, so changes of both wheels before the next render are
  // both kept.
  return (
    <PickerSheet ref={sheet} title={lan_str('smart_set_delay_time')} onConfirm={confirm}>
      <ZMScrollPickView
        dataArray={wheels}
        selectValue={delays}
        units={[lan_str('smart_add_chose_min'), lan_str('device_second')]}
        onChanged={(change) => setDelays(withWheelRow(change))}
      />
    </PickerSheet>
  )
}
