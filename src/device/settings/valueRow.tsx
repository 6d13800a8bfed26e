import { ActivityIndicator, type StyleProp, type ViewStyle } from 'react-native'

import { listText } from '@/i18n'
import { Colors, Row, RowArrow, RowText, RowValue } from '@/ui'

interface ValueRowProps {
  label: string
  hint?: string
  value?: string
  isUrgent?: boolean
  /** Shows a spinner instead of the value. */
  isBusy?: boolean
  disabled?: boolean
  style?: StyleProp<ViewStyle>
  onPress(): void
}

/**
 * Row with the current value of a setting; a press opens its editor. For a row that opens a menu or
 * has no value, use `LinkRow`.
 */
export const ValueRow = ({ label, hint, value, isUrgent, isBusy, ...row }: ValueRowProps) => (
  <Row {...row} label={listText([label, value])}>
    <RowText hint={hint}>{label}</RowText>
    {isBusy ? (
      <ActivityIndicator size="small" color={Colors.green} />
    ) : (
      <RowValue isUrgent={isUrgent}>{value}</RowValue>
    )}
    <RowArrow />
  </Row>
)
