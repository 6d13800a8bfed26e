import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import { Image, Pressable, StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import {
  clockText,
  Colors,
  ImageRegistry,
  numbers,
  Text,
  TitledModalBox,
  ZMScrollPickView,
  type ModalControl,
} from '@/ui'

const wheels = [numbers(0, 23), numbers(0, 59)]

export interface CountdownTimerPickerControl {
  pickOpen(): void
}

interface CountdownTimerPickerProps {
  ref?: Ref<CountdownTimerPickerControl>
  titleText: string
  selectDateFun(chosen: { startTime: string }): void
  /** The user wants no timer any more. */
  cancelClickFun?(): void
}

/** Asks at what time of day a device switches itself; opens on the time that was turned to last. */
export function CountdownTimerPicker({
  ref,
  titleText,
  selectDateFun,
  cancelClickFun,
}: CountdownTimerPickerProps) {
  const sheet = useRef<ModalControl>(null)
  const [time, setTime] = useState([0, 0])
  useImperativeHandle(ref, () => ({ pickOpen: () => sheet.current?.open() }))

  function clear() {
    sheet.current?.close()
    cancelClickFun?.()
  }

  function confirm() {
    selectDateFun({ startTime: clockText(time) })
    sheet.current?.close()
  }

  return (
    <TitledModalBox
      ref={sheet}
      titleElement={
        <View style={styles.header}>
          <View style={styles.side}>
            <Pressable role="button" style={styles.clear} hitSlop={8} onPress={clear}>
              <Text style={styles.clearText} numberOfLines={1}>
                {lan_str('device_delete_timing')}
              </Text>
            </Pressable>
          </View>
          <Text role="heading" style={styles.title} numberOfLines={1}>
            {titleText}
          </Text>
          <View style={[styles.side, styles.end]}>
            <Pressable
              role="button"
              aria-label={lan_str('app_determine')}
              style={styles.confirm}
              onPress={confirm}
            >
              <Image source={ImageRegistry.smart.smart_modal_select_icon} style={styles.tick} />
            </Pressable>
          </View>
        </View>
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
    </TitledModalBox>
  )
}

const styles = StyleSheet.create({
  header: {
    height: 56,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 12,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Colors.borderColor,
  },
  side: { flex: 1, alignItems: 'flex-start' },
  end: { alignItems: 'flex-end' },
  title: { flexShrink: 1, paddingHorizontal: 8, fontSize: 18, fontWeight: '500' },
  clear: {
    height: 30,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: 15,
    backgroundColor: '#FDE9E9',
  },
  clearText: { color: Colors.red, fontSize: 13 },
  confirm: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  tick: { width: 20, height: 20 },
})
