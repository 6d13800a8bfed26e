import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import { Image, Pressable, StyleSheet, View } from 'react-native'

import { lan_str, type TextKey } from '@/i18n'

import { Colors } from '../colors'
import { useFrame } from '../frame'
import { UI } from '../overlays'
import { ImageRegistry } from '../pictures'
import { type ModalControl } from '../sheets'
import { TabPagerView } from '../tabPager'
import { Text } from '../text'

import { readCondition, writeCondition, type TimeCondition } from './effectiveTime'
import { numbers } from './numbers'
import { PickerSheet } from './pickerSheet'
import { ZMScrollPickView } from './scrollPickView'

const wheels = [numbers(0, 23), numbers(0, 59)]

/** The week as the list shows it; the numbers count from Monday, 0. */
const days: [day: number, name: TextKey][] = [
  [6, 'smar_sunday'],
  [0, 'smar_monday'],
  [1, 'smar_tuesday'],
  [2, 'smar_wednesday'],
  [3, 'smar_thursday'],
  [4, 'smar_friday'],
  [5, 'smar_saturday'],
]

export interface EffectiveTimePickerControl {
  pickOpen(item?: { curEffectDate?: Partial<TimeCondition> }): void
}

interface EffectiveTimePickerProps {
  ref?: Ref<EffectiveTimePickerControl>
  selectDateFun(condition: TimeCondition): void
}

const turned =
  ({ col, row }: { col: number; row: number }) =>
  (rows: number[]) =>
    rows.map((old, index) => (index === col ? row : old))

/** Asks from when to when, and on which days of the week, something is in force. */
export function EffectiveTimePicker({ ref, selectDateFun }: EffectiveTimePickerProps) {
  const sheet = useRef<ModalControl>(null)
  const { width } = useFrame()
  const [start, setStart] = useState([0, 0])
  const [end, setEnd] = useState([0, 1])
  const [chosen, setChosen] = useState<number[]>([])

  useImperativeHandle(ref, () => ({
    pickOpen(item) {
      const loaded = readCondition(item?.curEffectDate)
      if (loaded) {
        setStart(loaded.start)
        setEnd(loaded.end)
        setChosen(loaded.days)
      }
      sheet.current?.open()
    },
  }))

  function confirm() {
    if (!chosen.length) {
      UI.Toast(lan_str('smart_least_one_day'), 3000, false, 'bottom')
      return false
    }
    selectDateFun(writeCondition({ start, end, days: chosen }))
    return true
  }

  const toggle = (day: number) =>
    setChosen((old) => (old.includes(day) ? old.filter((other) => other !== day) : [...old, day]))

  const units = [lan_str('message_hour'), lan_str('smart_add_chose_min')]
  return (
    <PickerSheet
      ref={sheet}
      title={lan_str('smart_effective_time')}
      cancelable={false}
      onConfirm={confirm}
    >
      <View style={styles.row}>
        <Text style={styles.label}>{lan_str('smart_start')}</Text>
        <Text style={styles.label}>{lan_str('smart_end')}</Text>
      </View>
      <View style={styles.row}>
        <ZMScrollPickView
          style={styles.half}
          dataArray={wheels}
          units={units}
          selectValue={start}
          onChanged={(change) => setStart(turned(change))}
        />
        <ZMScrollPickView
          style={styles.half}
          dataArray={wheels}
          units={units}
          selectValue={end}
          onChanged={(change) => setEnd(turned(change))}
        />
      </View>
      <TabPagerView
        titles={[lan_str('smart_repeat')]}
        width={width}
        tabHeight={40}
        tabBarActiveTextColor={Colors.green}
        tabBarInactiveTextColor={Colors.twoFsColor}
        selectItem={() => undefined}
      >
        <View>
          {days.map(([day, name]) => (
            <Pressable
              key={day}
              role="checkbox"
              aria-checked={chosen.includes(day)}
              aria-label={lan_str(name)}
              style={styles.day}
              onPress={() => toggle(day)}
            >
              <Text style={styles.dayName}>{lan_str(name)}</Text>
              <View style={styles.circle}>
                {chosen.includes(day) && (
                  <Image source={ImageRegistry.common.common_list_selected} style={styles.mark} />
                )}
              </View>
            </Pressable>
          ))}
        </View>
      </TabPagerView>
    </PickerSheet>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  label: { flex: 1, paddingVertical: 6, color: Colors.threeFsColor, textAlign: 'center' },
  half: { flex: 1 },
  day: { height: 44, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 20 },
  dayName: { flex: 1, fontSize: 16 },
  circle: {
    width: 22,
    height: 22,
    borderRadius: 11,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: Colors.fiveFsColor,
  },
  mark: { width: 22, height: 22, margin: -StyleSheet.hairlineWidth },
})
