import { listText } from '@/i18n'
import { Row, RowCheck, RowText, RowValue } from '@/ui'

interface ChoiceLineProps {
  label: string
  isChosen: boolean
  /** Detail of the choice, such as the selected song. */
  detail?: string
  onPress(): void
}

export const ChoiceLine = ({ label, detail, ...press }: ChoiceLineProps) => (
  <Row isRadio label={listText([label, detail])} {...press}>
    <RowText>{label}</RowText>
    {!!detail && <RowValue>{detail}</RowValue>}
    <RowCheck />
  </Row>
)
