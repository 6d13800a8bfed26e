import { useRef } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'

import { type SvcRecord } from '@/app/store'
import { isOnline } from '@/device/commands'
import { useChange } from '@/device/settings/useChange'
import { lan_str, listText, weekText } from '@/i18n'
import {
  Colors,
  EffectiveTimePicker,
  Row,
  RowArrow,
  RowText,
  Text,
  Type,
  type EffectiveTimePickerControl,
  type TimeCondition,
} from '@/ui'

import { isDeepEqual } from '@/ui/isDeepEqual'

import { onChannel } from './cameraRow'
import { readPeriod, writePeriod } from './period'

const always = { type: 2 as const, startTime: '00:00', deadTime: '23:59' }

/** Row to edit the schedule of the motion detection. */
export function PeriodRow({ record }: { record: SvcRecord }) {
  const picker = useRef<EffectiveTimePickerControl>(null)
  const period = readPeriod(record)
  const { isBusy, change } = useChange(record, JSON.stringify(period ?? ''))
  const label = lan_str('ai_camera_time')
  const lines = period
    ? [weekText(period.selectWeek), `${period.startTime}-${period.deadTime}`]
    : []

  function save({ selectWeek, startTime, deadTime }: TimeCondition) {
    const chosen = { selectWeek, startTime, deadTime }
    const cmdValue = { ...onChannel(record), rules: writePeriod(chosen) }
    void change({ command: { cmdId: '6', cmdValue }, expectsNoReport: isDeepEqual(chosen, period) })
  }

  return (
    <>
      <Row
        label={listText([label, ...lines])}
        disabled={isBusy || !isOnline(record)}
        onPress={() =>
          picker.current?.pickOpen({ curEffectDate: period ? { type: 3, ...period } : always })
        }
      >
        <RowText>{label}</RowText>
        {isBusy ? (
          <ActivityIndicator size="small" color={Colors.green} />
        ) : (
          <View style={styles.period}>
            {lines.map((line) => (
              <Text key={line} style={styles.line}>
                {line}
              </Text>
            ))}
          </View>
        )}
        <RowArrow />
      </Row>
      <EffectiveTimePicker ref={picker} selectDateFun={save} />
    </>
  )
}

const styles = StyleSheet.create({
  period: { maxWidth: '60%', alignItems: 'flex-end' },
  line: { ...Type.hint, color: Colors.threeFsColor, lineHeight: 18 },
})
