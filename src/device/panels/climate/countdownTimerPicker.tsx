import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import { StyleSheet } from 'react-native'

import { lan_str } from '@/i18n'
import {
  clockRows,
  clockText,
  Colors,
  numbers,
  PickerSheet,
  Pressable,
  Text,
  ZMScrollPickView,
  type ModalControl,
} from '@/ui'

const wheels = [numbers(0, 23), numbers(0, 59)]

export interface CountdownTimerPickerControl {
  /** On this time, or without one on that which was turned to last. */
  pickOpen(time?: string): void
}

interface CountdownTimerPickerProps {
  ref?: Ref<CountdownTimerPickerControl>
  titleText: string
  selectDateFun(chosen: { startTime: string }): void
  /** The user wants no timer any more. */
  cancelClickFun?(): void
}

/** Asks at what time of day a device switches itself. */
export function CountdownTimerPicker({
  ref,
  titleText,
  selectDateFun,
  cancelClickFun,
}: CountdownTimerPickerProps) {
  const sheet = useRef<ModalControl>(null)
  const [time, setTime] = useState([0, 0])
  useImperativeHandle(ref, () => ({
    pickOpen(current) {
      if (current) setTime(clockRows(current))
      sheet.current?.open()
    },
  }))

  function clear() {
    sheet.current?.close()
    cancelClickFun?.()
  }

  return (
    <PickerSheet
      ref={sheet}
      title={titleText}
      onConfirm={() => selectDateFun({ startTime: clockText(time) })}
      start={
        <Pressable role="button" style={styles.clear} hitSlop={8} onPress={clear}>
          <Text style={styles.clearText} numberOfLines={2}>
            {lan_str('device_delete_timing')}
          </Text>
        </Pressable>
      }
    >
      <ZMScrollPickView
        dataArray={wheels}
        selectValue={time}
        units={[lan_str('message_hour'), lan_str('message_minute')]}
        onChanged={({ col, row }) =>
          setTime((rows) => rows.map((old, index) => (index === col ? row : old)))
        }
      />
    </PickerSheet>
  )
}

const styles = StyleSheet.create({
  clear: {
    marginStart: 12,
    minHeight: 30,
    maxWidth: 112,
    justifyContent: 'center',
    paddingHorizontal: 10,
    paddingVertical: 2,
    borderRadius: 15,
    backgroundColor: '#FDE9E9',
  },
  clearText: { color: Colors.red, fontSize: 13, textAlign: 'center' },
})
