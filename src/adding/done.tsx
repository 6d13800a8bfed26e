import { StyleSheet } from 'react-native'

import { Row, RowCheck, RowText } from '@/ui'

interface DoneProps {
  label: string
  isDone: boolean
  onChange(isDone: boolean): void
}

/** Checkbox with which the user confirms that the device is ready. */
export const DoneCheckbox = ({ label, isDone, onChange }: DoneProps) => (
  <Row isChosen={isDone} style={styles.row} onPress={() => onChange(!isDone)}>
    <RowCheck />
    <RowText>{label}</RowText>
  </Row>
)

const styles = StyleSheet.create({
  row: { borderBottomWidth: 0, paddingHorizontal: 0, backgroundColor: 'transparent' },
})
