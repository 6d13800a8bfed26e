import { Row, RowText, RowValue } from '@/ui'

interface FactProps {
  label: string
  value?: string
  selectable?: boolean
}

export const Fact = ({ label, value, selectable }: FactProps) => (
  <Row>
    <RowText>{label}</RowText>
    <RowValue selectable={selectable}>{value}</RowValue>
  </Row>
)
