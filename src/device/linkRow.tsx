import { StyleSheet, type GestureResponderEvent } from 'react-native'

import { Colors, Row, RowArrow, RowText, RowValue, Text, Type } from '@/ui'

interface LinkRowProps {
  label: string
  value?: string
  /** There is something left to set. */
  isOpen?: boolean
  onPress?(event: GestureResponderEvent): void
}

/** How something is set, and the way to change it. */
export const LinkRow = ({ label, value, isOpen, onPress }: LinkRowProps) => (
  <Row label={[label, value].filter(Boolean).join(', ')} onPress={onPress}>
    <RowText>{label}</RowText>
    {!!value && (
      <RowValue>
        <Text style={isOpen ? styles.open : styles.set}>{value}</Text>
      </RowValue>
    )}
    {onPress && <RowArrow />}
  </Row>
)

const styles = StyleSheet.create({
  set: { ...Type.body, color: Colors.greenText },
  open: { ...Type.body, color: Colors.orangeText },
})
