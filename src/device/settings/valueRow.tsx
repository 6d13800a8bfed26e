import { ActivityIndicator, type StyleProp, type ViewStyle } from 'react-native'

import { listText } from '@/i18n'
import { Colors, Row, RowArrow, RowText, RowValue } from '@/ui'

interface ValueRowProps {
  label: string
  hint?: string
  value?: string
  isUrgent?: boolean
  /** An answer is awaited. */
  isBusy?: boolean
  disabled?: boolean
  style?: StyleProp<ViewStyle>
  onPress(): void
}

/** How something is set; a press leads to where it is changed. */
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
