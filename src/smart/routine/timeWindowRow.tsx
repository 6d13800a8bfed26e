import { type TimeCondition } from '@/app/tasks/types'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { lan_str, listText, scheduleDays, timeWindowText } from '@/i18n'
import { Colors, Row, RowArrow, RowText, Text, Type } from '@/ui'

interface TimeWindowRowProps {
  label: string
  timeWindow: TimeCondition
  onPress(): void
  style?: StyleProp<ViewStyle>
}

/** Row with a time window and the days on which it applies. */
export function TimeWindowRow({ label, timeWindow, onPress, style }: TimeWindowRowProps) {
  const { startTime = '', deadTime = '' } = timeWindow
  const times = timeWindowText(timeWindow)
  const days = scheduleDays(timeWindow) ?? ''
  const nextDay = deadTime < startTime ? lan_str('message_center_day_after') : ''
  return (
    <Row label={listText([label, times, nextDay, days])} style={style} onPress={onPress}>
      <RowText>{label}</RowText>
      <View style={styles.times}>
        <Text style={styles.time}>
          {times}
          {!!nextDay && <Text style={styles.nextDay}>{' +1'}</Text>}
        </Text>
        <Text style={styles.days}>{days}</Text>
      </View>
      <RowArrow />
    </Row>
  )
}

const styles = StyleSheet.create({
  times: { alignItems: 'flex-end' },
  time: Type.body,
  nextDay: { color: Colors.orangeText, fontWeight: '600' },
  days: { ...Type.small, color: Colors.threeFsColor },
})
