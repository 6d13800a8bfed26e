import { StyleSheet, type GestureResponderEvent } from 'react-native'

import { listText } from '@/i18n'
import { Colors, Row, RowArrow, RowText, RowValue, Text, Type } from '@/ui'

interface LinkRowProps {
  label: string
  value?: string
  /** There is something left to set. */
  isUnset?: boolean
  onPress?(event: GestureResponderEvent): void
}

/** How something is set, and the way to change it. */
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
