import { type TimeCondition } from '@/app/tasks/types'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { lan_str, scheduleDays, windowText } from '@/i18n'
import { Colors, Row, RowArrow, RowText, Text, Type } from '@/ui'

interface WindowRowProps {
  label: string
  window: TimeCondition
  onPress(): void
  style?: StyleProp<ViewStyle>
}

/** From when to when something may happen, and on which days. */
export function WindowRow({ label, window, onPress, style }: WindowRowProps) {
  const { startTime = '', deadTime = '' } = window
  return (
    <Row label={`${label} ${windowText(window)}`} style={style} onPress={onPress}>
      <RowText>{label}</RowText>
      <View style={styles.times}>
        <Text style={styles.time}>
          {windowText(window)}
          {deadTime < startTime && (
            <Text style={styles.nextDay} aria-label={lan_str('message_center_day_after')}>
              {' +1'}
            </Text>
          )}
        </Text>
        <Text style={styles.days}>{scheduleDays(window)}</Text>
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
