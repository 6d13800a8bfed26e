import { StyleSheet, type GestureResponderEvent } from 'react-native'

import { listText } from '@/i18n'
import { Colors, Row, RowArrow, RowText, RowValue, Text, Type } from '@/ui'

interface LinkRowProps {
  label: string
  value?: string
  /** True if nothing is set yet: the value is then highlighted. */
  isUnset?: boolean
  onPress?(event: GestureResponderEvent): void
}

/**
 * Row that opens a page or a menu, with an optional value; read-only without `onPress`. For a row
 * with a hint or a spinner, use `ValueRow`.
 */
export const LinkRow = ({ label, value, isUnset, onPress }: LinkRowProps) => (
  <Row label={listText([label, value])} onPress={onPress}>
    <RowText>{label}</RowText>
    {!!value && (
      <RowValue>
        <Text style={isUnset ? styles.open : styles.set}>{value}</Text>
      </RowValue>
    )}
    {onPress && <RowArrow />}
  </Row>
)

const styles = StyleSheet.create({
  set: { ...Type.body, color: Colors.greenText },
  open: { ...Type.body, color: Colors.orangeText },
})
