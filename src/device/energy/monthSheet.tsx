import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'

import { lan_str, lan_str_of, monthText } from '@/i18n'
import {
  Colors,
  Height,
  ImageRegistry,
  PictureButton,
  Radius,
  Space,
  Text,
  TitledModalBox,
  twoDigits,
  Type,
  type ModalControl,
} from '@/ui'

export interface Month {
  year: number
  /** From 1 to 12. */
  month: number
}

interface MonthSheetProps {
  ref?: Ref<ModalControl>
  chosen: Month
  /** Latest month that can be selected: the current one. */
  latest: Month
  onChoose(month: Month): void
}

/** Sheet to select a month of this year or an earlier one. */
export function MonthSheet({ ref, chosen, latest, onChoose }: MonthSheetProps) {
  const sheet = useRef<ModalControl>(null)
  const [year, setYear] = useState(chosen.year)
  useImperativeHandle(ref, () => ({
    open() {
      setYear(chosen.year)
      sheet.current?.open()
    },
    close: (then) => sheet.current?.close(then),
  }))
  const { common_list_arrow } = ImageRegistry.common

  return (
    <TitledModalBox ref={sheet} needTitle cancelable titleStr={lan_str('scene_customize')}>
      <View style={styles.years}>
        <PictureButton
          label={lan_str('device_eb_time_up')}
          picture={common_list_arrow}
          size={16}
          mirrorInRTL
          style={styles.back}
          onPress={() => setYear(year - 1)}
        />
        <Text role="heading" aria-live="polite" style={styles.year}>
          {year}
        </Text>
        <PictureButton
          label={lan_str('device_eb_time_down')}
          picture={common_list_arrow}
          size={16}
          mirrorInRTL
          disabled={year >= latest.year}
          onPress={() => setYear(year + 1)}
        />
      </View>
      <View style={styles.months}>
        {Array.from({ length: 12 }, (_, index) => {
          const one = { year, month: index + 1 }
          const isChosen = year === chosen.year && one.month === chosen.month
          const isAhead = year === latest.year && one.month > latest.month
          return (
            <Pressable
              key={index}
              role="button"
              aria-label={monthText(year, one.month)}
              aria-pressed={isChosen}
              disabled={isAhead}
              style={({ pressed }) => [
                styles.month,
                isChosen && styles.chosen,
                (pressed || isAhead) && styles.faint,
              ]}
              onPress={() => {
                sheet.current?.close()
                onChoose(one)
              }}
            >
              <Text style={[styles.name, isChosen && styles.chosenName]}>
                {lan_str_of(`month_${twoDigits(one.month)}`)}
              </Text>
            </Pressable>
          )
        })}
      </View>
    </TitledModalBox>
  )
}

const styles = StyleSheet.create({
  years: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: Space.l },
  back: { transform: [{ rotate: '180deg' }] },
  year: { ...Type.title, minWidth: 72, textAlign: 'center' },
  months: { flexDirection: 'row', flexWrap: 'wrap', padding: Space.m, paddingBottom: Space.xxl },
  month: {
    width: '25%',
    height: Height.row,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.tile,
  },
  chosen: { backgroundColor: Colors.filter_bg_sl },
  faint: { opacity: 0.35 },
  name: { ...Type.row },
  chosenName: { color: Colors.greenText, fontWeight: '600' },
})
